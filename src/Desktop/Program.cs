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
    // If this line is missing in a log, the system has ended the game, or a driver has crashed.
    log.Print($"left with exit code {exitCode}");
    return exitCode;
}

// If only the program was copied out of its folder, the window library is missing, too, so the system shows the message.
const string alone = "The game can't start without the folder it came in. Unpack all of it, and start the game there.";
log.PrintError(alone);
if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, alone, "Holdout Five", 0);
return 1;

[DllImport("user32", CharSet = CharSet.Unicode, ExactSpelling = true)]
static extern int MessageBoxW(nint owner, string text, string title, uint kind);
