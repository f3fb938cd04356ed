using Corvane.Dev.Linter;
using Xunit;

namespace Corvane.Tests.Config;

public sealed class TranslationTests
{
    [Fact]
    public void Every_language_has_all_texts()
    {
        var faults = new TranslationsCheck(new(Content.Folder)).FindFaults().ToArray();
        if (faults.Length > 0) Assert.Fail(string.Join("\n", faults));
    }
}
