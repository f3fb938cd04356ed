/*
 * Steps once through the configured texts, showing each for its own number of seconds; the last
 * one stays when the list is done.
 */
using Corvane.Config;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>A text that changes during the search and says what is happening.</summary>
public sealed class ProcessingTextBar(SearchConfig config, LocalizationManager texts) : Behaviour
{
    private readonly Label _text = new("", Lettering.Plain(38, Palette.Rgb(0xFFE6D8))) { Align = TextAlign.Left };

    protected override void OnAwake() => Object.Add(_text);

    protected override void OnStart() => Forget(ChangeTexts());

    private async Task ChangeTexts()
    {
        foreach (var (time, text) in config.Texts)
        {
            _text.Text = texts.GetLocalization(text);
            // True means that this bar is gone, so the remaining texts are dropped.
            if (await Stage.Waits.RealSeconds(time, this)) return;
        }
    }
}
