using Corvane.Config;
using Corvane.Services.Sound;

namespace Corvane.Dev.Linter;

internal sealed class SoundsCheck(ContentFolder content) : IContentCheck
{
    private readonly SoundsConfig _sounds = new(Path.Combine(content.Path, "sound"));

    public IEnumerable<string> FindFaults()
    {
        foreach (var sound in Enum.GetValues<ESound>().Where(sound => sound != ESound.None))
            if (_sounds.GetSoundItem(sound) is not { } item || !File.Exists(Path.Combine(_sounds.Folder, item.File))) yield return $"Sound {sound} has no file";
    }
}
