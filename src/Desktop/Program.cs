using System.Runtime.InteropServices;
using Corvane.Data;
using Corvane.Desktop;

StartOptions options;
try
{
    options = StartOptions.Parse(args);
}
catch (FormatException exception)
{
    Console.Error.WriteLine(exception.Message + " --help explains the options.");
    return 2;
}
if (options.Help)
{
    Console.WriteLine(StartOptions.Explanation);
    return 0;
}
if (Directory.Exists(GameOptions.ContentFolder)) return new Start(options).Run();

// Whoever took the program alone out of its folder has no window library, either.
const string alone = "The game can't start without the folder it came in. Unpack all of it, and start the game there.";
Console.Error.WriteLine(alone);
if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, alone, "Holdout Five", 0);
return 1;

[DllImport("user32", CharSet = CharSet.Unicode, ExactSpelling = true)]
static extern int MessageBoxW(nint owner, string text, string title, uint kind);
