using Corvane.Dev.Linter;
using Xunit;

namespace Corvane.Tests.Config;

public sealed class TranslationTests
{
    /// <summary>Tells what is still to be translated. It runs when it is asked for, so that new texts can come at any time.</summary>
    [Fact(Explicit = true)]
    public void Every_language_has_all_texts()
    {
        var faults = new TranslationsCheck(new(Content.Folder)).FindFaults().ToArray();
        if (faults.Length > 0) Assert.Fail(string.Join("\n", faults));
    }
}
