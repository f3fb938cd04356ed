using System.Reflection;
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

var log = new LogFile(new ConsoleLogger(), options.DataFolder);
AppDomain.CurrentDomain.UnhandledException += (_, crash) => log.PrintError($"The game has crashed: {crash.ExceptionObject}");
var version = typeof(Program).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;
log.Print($"Holdout Five {version} on {RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}");
if (Directory.Exists(GameOptions.ContentFolder))
{
    var exitCode = new Start(options, log).Run();
    // Where it is missing, the system has ended the game, or a driver took it along.
    log.Print($"left with exit code {exitCode}");
    return exitCode;
}

// Whoever took the program alone out of its folder has no window library, either.
const string alone = "The game can't start without the folder it came in. Unpack all of it, and start the game there.";
log.PrintError(alone);
if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, alone, "Holdout Five", 0);
return 1;

[DllImport("user32", CharSet = CharSet.Unicode, ExactSpelling = true)]
static extern int MessageBoxW(nint owner, string text, string title, uint kind);
