/*
 * Turns the command line into one object of settings, which the program reads before it opens
 * anything. Parse takes the arguments from a queue, from left to right; an option with a value
 * takes that from the same queue, and local functions check and convert it. The first wrong
 * argument ends the parsing with a FormatException, so the caller gets either a complete object or
 * none. Only this type can set the properties.
 */
using System.Globalization;
using Corvane.Dev.Kit;

namespace Corvane.Desktop;

/// <summary>The command-line options of the game, which are meant for developers.</summary>
internal sealed record StartOptions
{
    public static readonly string Explanation = $"""
        Holdout Five

          --data FOLDER      keeps the player's data there instead of in the user's own folder
          --seed NUMBER      draws the same chances in every run
          --language CODE    acts as if the system spoke that language: de, pt_BR, …
          --size WxH         opens the window in that size, 540x960 for example
          --cloud FOLDER     keeps the progress in step with the player's other devices through that folder
          --developer        switches the developer tools on: F1 opens their panel, F12 cuts the connection and restores it
          --battle           goes straight to a battle
          --kit PAGE         shows widgets instead of the game: {KitPages}
          --offscreen        runs as usual, but without a display
          --measure FRAMES   runs so many frames without a rest, prints how long they took, and ends
          --help             prints this
        """;

    /// <summary>
    /// Read from the enum, so a new page appears in the help and in the error message by itself.
    /// Lower case works as input, since ToKitPage ignores case.
    /// </summary>
    private static string KitPages => string.Join(", ", Enum.GetNames<EKitPage>()).ToLowerInvariant();

    /// <summary>
    /// With DoNotVerify, the path is returned even if the folder doesn't exist yet. Otherwise it
    /// would be empty, and the data would land in a folder relative to the current one.
    /// </summary>
    public string DataFolder { get; private set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Holdout Five");

    public string? CloudFolder { get; private set; }

    public int? Seed { get; private set; }

    /// <summary>The code of a language that is used instead of the system's; null to use that.</summary>
    public string? Language { get; private set; }

    public (int Width, int Height)? Size { get; private set; }

    public bool Developer { get; private set; }

    /// <summary>Whether the game goes straight to a battle.</summary>
    public bool Battle { get; private set; }

    /// <summary>The page of widgets that is shown instead of the game, or null.</summary>
    public EKitPage? Kit { get; private set; }

    public bool Offscreen { get; private set; }

    /// <summary>How many frames are measured before the game ends. Null to play as usual.</summary>
    public int? Measure { get; private set; }

    public bool Help { get; private set; }

    /// <exception cref="FormatException">An option is unknown or has a wrong value. The message is a sentence for the user.</exception>
    public static StartOptions Parse(IEnumerable<string> arguments)
    {
        var options = new StartOptions();
        var left = new Queue<string>(arguments);
        // If an option is repeated, the last one counts: --seed 1 --seed 2 gives 2.
        while (left.TryDequeue(out var name))
        {
            switch (name)
            {
                // A relative folder is resolved here, against the directory in which the game was
                // started.
                case "--data": options.DataFolder = Path.GetFullPath(Value()); break;
                case "--cloud": options.CloudFolder = Path.GetFullPath(Value()); break;
                case "--seed": options.Seed = Number(Value()); break;
                case "--language": options.Language = Value(); break;
                // 540x960 gives (540, 960). 540, 540x960x2 and 540X960 don't split into two parts
                // at a small x, and 0x960 fails in AtLeastOne.
                case "--size": options.Size = ToSize(Value()); break;
                case "--developer": options.Developer = true; break;
                case "--battle": options.Battle = true; break;
                case "--kit": options.Kit = ToKitPage(Value()); break;
                case "--offscreen": options.Offscreen = true; break;
                // FrameReport divides by this number and looks up the median among as many times,
                // so zero must not get through.
                case "--measure": options.Measure = AtLeastOne(Value()); break;
                case "--help": options.Help = true; break;
                default: throw new FormatException($"There is no option {name}.");
            }

            // An argument with two dashes counts as the next option, so --seed --battle reports
            // that --seed needs a value. A single dash is let through, which allows --seed -5.
            string Value() => left.TryDequeue(out var value) && value.Length > 0 && !value.StartsWith("--", StringComparison.Ordinal)
                ? value
                : throw new FormatException($"{name} needs a value.");

            // Text that doesn't fit into an int, such as 3000000000, is refused like a word.
            int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number)
                ? number
                : throw new FormatException($"{name} needs a number, not \"{text}\".");

            int AtLeastOne(string text) => Number(text) is > 0 and var number
                ? number
                : throw new FormatException($"{name} needs a number above 0.");

            (int, int) ToSize(string text) => text.Split('x') is [var width, var height]
                ? (AtLeastOne(width), AtLeastOne(height))
                : throw new FormatException($"{name} needs a size like 540x960, not \"{text}\".");

            // TryParse also accepts any number as a page, such as 9999, so IsDefined has to rule
            // out those that have no name.
            EKitPage ToKitPage(string text) => Enum.TryParse<EKitPage>(text, ignoreCase: true, out var page) && Enum.IsDefined(page)
                ? page
                : throw new FormatException($"{name} has no page \"{text}\", only {KitPages}.");
        }
        return options;
    }
}
