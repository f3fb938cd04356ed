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
if (!options.Help) return new Start(options).Run();
Console.WriteLine(StartOptions.Explanation);
return 0;
