/*
 * Checks how text is written, with the real fonts of the content folder. Single lines are tested
 * by their count of missing characters and by comparing pixels, wrapped layouts by their widths
 * and sizes. Expected values come from laying out or drawing a shorter text with the same fonts,
 * so no measured numbers stand in the tests.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class TextTests
{
    private readonly Fonts _fonts = new Assets(Content.Folder).Fonts;
    private readonly TextStyle _style = new("Rubik-Black", 40, SKColors.White);

    [Fact]
    public void Every_language_can_write_its_own_name()
    {
        string[] names = ["English", "Русский", "Español", "Português", "Français", "Deutsch", "Italiano", "Türkçe", "简体中文", "繁體中文",
            "日本語", "한국인", "แบบไทย", "Tiếng Việt", "bahasa Indonesia", "Polski", "Українська", "हिंदी"];

        Assert.All(names, name => Assert.Equal(0, new TextLine(_fonts, name, "Rubik-Black", 40).Missing));
    }

    [Theory]
    [InlineData("משה 12", "12")]
    [InlineData("משה כהן", "כהן")]
    [InlineData("ab אב", "ab")]
    public void A_name_may_be_written_from_right_to_left(string name, string left)
    {
        using var line = new TextLine(_fonts, name, "Rubik-Black", 40);
        using var beginning = new TextLine(_fonts, left, "Rubik-Black", 40);
        // The bitmaps are only as wide as the part expected at the left end, so whatever follows
        // to the right is cut off and not compared. In "משה 12" the line runs from right to left
        // and the number lands on the left; "ab אב" begins with Latin letters and keeps them
        // there.
        using var drawn = new SKBitmap((int)beginning.Width, 60);
        using var expected = new SKBitmap((int)beginning.Width, 60);

        Draw(line, drawn);
        Draw(beginning, expected);

        Assert.Equal(0, line.Missing);
        Assert.Equal(expected.Bytes, drawn.Bytes);

        static void Draw(TextLine line, SKBitmap pixels)
        {
            using var canvas = new SKCanvas(pixels);
            using var ink = new SKPaint();
            line.Draw(canvas, 0, 45, ink);
        }
    }

    [Theory]
    [InlineData("Every hit slows the target until the unit can barely crawl.", 300, 120, true)]
    [InlineData("UNBREAKABLE", 100, 0, false)]
    [InlineData("Unbreakable", 100, 0, true)]
    public void Text_fits_into_its_field_and_loses_nothing(string text, float width, float height, bool wraps)
    {
        using var layout = new TextLayout(_fonts, text, _style, width, height, wraps);

        Assert.True(layout.Width <= width + 0.5f, $"{layout.Width} wide");
        // A height of 0 stands for no limit. The width gets half a unit of tolerance.
        Assert.True(height == 0 || layout.Height <= height, $"{layout.Height} high");
        // The text may shrink from the style's 40 but not below 5. "UNBREAKABLE" may not wrap, so
        // only a smaller size gets it into a width of 100.
        Assert.InRange(layout.Size, 5, 40);
    }

    [Theory]
    [InlineData("Wieża stoi w polu", "Wieża stoi w", "w polu")]
    [InlineData("Наша мана — сила", "Наша мана", "сила")]
    [InlineData("Auf dem Testgelände ×3", "Auf dem Testgelände", "Testgelände ×3")]
    [InlineData("Open the chests: 12", "Open the chests:", "chests: 12")]
    [InlineData("It lasts for 6 s", "It lasts for 6", "for 6 s")]
    [InlineData("Menang ke-1", "Menang ke-", "ke-1")]
    [InlineData("クエストで\u200Bお宝を\u200B集めましょう", "クエストでお宝を集めま", "集めましょう")]
    [InlineData("次は\u200Bパスポイント", "次はパスポイ", "パスポイント")]
    [InlineData("这里没有广告", "这里没有广", "广告")]
    [InlineData("游戏归你：一个人，按自己的节奏，爱玩多久玩多久。", "游戏归你：一个人，按自己的节奏，爱玩", "爱玩多久玩多久。")]
    [InlineData("毎日\u200B届きます。\u200Bゴールドが\u200B2倍に", "毎日届きます。ゴールドが", "ゴールドが2倍に")]
    [InlineData("Points win you rewards. Really.", "Points win you rewards.", "Really.")]
    [InlineData("Du bist auf dem 3. Platz im Rennen", "Du bist auf dem 3. Platz", "im Rennen")]
    public void Lines_end_where_a_reader_takes_a_breath(string text, string room, string lastLine)
    {
        using var whole = new TextLayout(_fonts, room, _style);
        using var expected = new TextLayout(_fonts, lastLine, _style);

        using var layout = new TextLayout(_fonts, text, _style, whole.Width + 5, wraps: true);

        // Widths are divided by their font sizes, since the layout may have shrunk its text while
        // the expected line did not.
        Assert.Equal(expected.Width / expected.Size, layout.LineWidths.Last() / layout.Size, 0.01f);
    }
}
