/*
 * Pins the exact wording of numbers, of values put into texts, and of attribute values with their
 * units. The plain formatters are called directly with fixed input. The attribute tests take their
 * services from a Player, which each test makes and disposes of itself.
 */
using System.Globalization;
using Corvane.Config.Cards;
using Corvane.Tests.Playing;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Ui;

public class NumberTextsTests
{
    /// <summary>
    /// The short form cuts and never rounds in these cases: 999.9 gives 999, and 999,999 gives 999K
    /// instead of 1000K. A negative number keeps all its digits and gets no separator.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(0.5, "0")]
    [InlineData(999.9, "999")]
    [InlineData(1000, "1K")]
    [InlineData(999_999, "999K")]
    [InlineData(25_400_000, "25M")]
    [InlineData(-1500, "-1500")]
    public void Large_numbers_are_written_short(double value, string text) => Assert.Equal(text, TextDischargeFormatter.GetFormattedText(value));

    /// <summary>
    /// Thousands are shortened later than in the general form, so 9999 is still exact. The decimal
    /// is cut too: 10,860,000 is 10.86 million and reads 10.8M, not 10.9M. A zero decimal is
    /// dropped, as in 18K. The invariant culture fixes the comma and the point.
    /// </summary>
    [Theory]
    [InlineData(9999, "9,999")]
    [InlineData(11_500, "11.5K")]
    [InlineData(18_012, "18K")]
    [InlineData(137_284, "137K")]
    [InlineData(10_860_000, "10.8M")]
    [InlineData(-20_000, "-20,000")]
    public void Prices_stay_exact_for_longer_and_keep_a_decimal_where_there_is_room(long value, string text) =>
        Assert.Equal(text, TextDischargeFormatter.GetFormattedCurrencyText(value, CultureInfo.InvariantCulture));

    /// <summary>
    /// A numbered place may be repeated and may have square brackets or not. With two values, a
    /// place without a number stays as it is, because nothing tells which value it wants.
    /// </summary>
    [Theory]
    [InlineData("Wave {0} of {1}, {0}", "Wave 3 of 0.5, 3")]
    [InlineData("{[0]}/{[1]}", "3/0.5")]
    [InlineData("Round {[value]}", "Round {[value]}")] // which of the two?
    public void Values_go_to_their_places(string text, string shown) => Assert.Equal(shown, text.With(3, 0.5f));

    [Fact]
    public void A_single_value_may_have_a_nameless_place() => Assert.Equal("Round 3", "Round {[value]}".With(3));

    /// <summary>
    /// A Share is a fraction, so 0.125 becomes 12.5%, while HealthPercent already holds percents.
    /// The decimals are an upper limit: 0.8 with two of them stays 0.8. Here values are rounded, so
    /// 15.9 gives 16.
    /// </summary>
    [Theory]
    [InlineData(EAttributeUnit.Share, 1, 0.125f, "12.5%")]
    [InlineData(EAttributeUnit.Share, 0, 0.3f, "30%")]
    [InlineData(EAttributeUnit.HealthPercent, 0, 40, "40%")]
    [InlineData(EAttributeUnit.Seconds, 2, 0.8f, "0.8 s")]
    [InlineData(EAttributeUnit.Factor, 1, 1.5f, "x1.5")]
    [InlineData(EAttributeUnit.Number, 0, 15.9f, "16")]
    [InlineData(EAttributeUnit.Number, 0, 14158, "14,158")]
    public void Stats_carry_their_unit(EAttributeUnit unit, int decimals, float value, string text)
    {
        using var player = new Player();
        Assert.Equal(text, new AttributeTexts(player.Get<LocalizationManager>()).Format(unit, decimals, value));
    }

    /// <summary>
    /// Both values are rounded as shown before they are subtracted. 27.4% and 27.6% read 27 and 28,
    /// which gives +1%, but 27.1% and 27.4% both read 27, so there is no text. A scale of -1 turns
    /// -0.1 and -0.3 into 10% and 30%. The minus is the typographic sign, not a hyphen.
    /// </summary>
    [Theory]
    [InlineData(0.274f, 0.276f, "+1%")]
    [InlineData(0.271f, 0.274f, "")]
    [InlineData(0.5f, 0.3f, "−20%")]
    [InlineData(-0.1f, -0.3f, "+20%", -1)]
    public void A_gain_is_the_difference_of_what_is_read(float before, float after, string text, float scale = 1)
    {
        using var player = new Player();
        var attribute = new AttributeAsset { Key = "Power", Unit = EAttributeUnit.Share, Scale = scale };
        Assert.Equal(text, player.Get<AttributeTexts>().FormatChange(attribute, before, after));
    }

    /// <summary>
    /// IsTruncated cuts the value instead of rounding it, and the change follows the cut values:
    /// 9.3 to 9.9 is 9 to 9 and gives nothing, 9.9 to 10.2 is 9 to 10 and gives +1.
    /// </summary>
    [Fact]
    public void Mana_reads_as_the_battle_pays_it()
    {
        using var player = new Player();
        var (texts, mana) = (player.Get<AttributeTexts>(), new AttributeAsset { Key = "Mana", IsTruncated = true });
        Assert.Equal(("9", "", "+1"), (texts.Format(mana, 9.9f), texts.FormatChange(mana, 9.3f, 9.9f), texts.FormatChange(mana, 9.9f, 10.2f)));
    }
}
