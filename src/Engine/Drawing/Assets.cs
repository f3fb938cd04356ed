namespace Corvane.Engine.Drawing;

/// <summary>Pictures and fonts of the content folder, each loaded once.</summary>
public sealed class Assets(string folder)
{
    public string Folder { get; } = folder;
}
