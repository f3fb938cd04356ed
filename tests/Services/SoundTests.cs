/*
 * Checks which sounds start and which are heard, without a real sound device. SoundController
 * plays through a Mixer into a TestSpeaker, whose lines tell which clip they hold and how often
 * they were started. No time passes by itself: the tests step the GameLoop in frames of a sixtieth
 * of a second, which limits repeated hits and moves the fading of music on. One test passes the
 * same speaker to a whole game, and another asks the config directly for its files.
 */
using Autofac;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Sound;
using Corvane.Services.Sound;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Services;

public sealed class SoundTests
{
    private static readonly string Folder = Path.Combine(Content.Folder, "sound");

    private readonly GameLoop _loop = new(new TestLog(), new Assets(Content.Folder), throwOnError: true);
    private readonly TestSpeaker _speaker = new();
    private readonly ApplicationSettingsData _settings = new();
    private readonly SoundController _sounds;

    /// <summary>
    /// Built here, since a field initializer can't use the other fields.
    /// </summary>
    public SoundTests() => _sounds = new(_loop, new Mixer(_speaker), CreateConfig(), _settings);

    [Fact]
    public void Twenty_hits_in_a_frame_sound_like_one_and_a_hail_of_them_like_four()
    {
        for (var i = 0; i < 20; i++) _sounds.PlaySound(ESound.Battle_HitEnemy);
        Assert.Single(_speaker.Lines);

        // One hit in each of 60 frames. Four lines sound at most, and further hits are dropped
        // instead of restarting one of them.
        for (var frame = 0; frame < 60; frame++)
        {
            _loop.Step(1 / 60f);
            _sounds.PlaySound(ESound.Battle_HitEnemy);
        }
        Assert.Equal([1, 1, 1, 1], _speaker.Lines.Select(line => line.Starts));

        _speaker.Lines[2].End();
        // The next hit needs a new frame, or it would count as one with the last. It then takes
        // the line that has ended, which is why the third one has two starts.
        _loop.Step(1 / 60f);
        _sounds.PlaySound(ESound.Battle_HitEnemy);
        Assert.Equal([1, 1, 2, 1], _speaker.Lines.Select(line => line.Starts));
    }

    /// <summary>
    /// Only the first of three hits in a frame is heard. If the other two moved the turn on as
    /// well, a sound with three variants would come back to the same clip in each round.
    /// </summary>
    [Fact]
    public void Hits_that_are_not_heard_take_no_turn()
    {
        var heard = new HashSet<Clip?>();
        for (var time = 0; time < 3; time++)
        {
            for (var hit = 0; hit < 3; hit++) _sounds.PlaySound(ESound.Battle_HitLightning);
            heard.Add(_speaker.Lines.Single().Clip);
            _speaker.Lines[0].End();
            Wait(0.2f);
        }
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void What_is_clicked_is_heard()
    {
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<ISpeaker>(_speaker));
        // The menu may have started lines of its own, so only the difference counts.
        var heard = _speaker.Lines.Sum(static line => line.Starts);
        player.Tap("ClanScreen");
        Assert.Equal(heard + 1, _speaker.Lines.Sum(static line => line.Starts));
    }

    [Fact]
    public void Only_the_music_that_was_asked_for_last_is_heard()
    {
        _sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, false);
        Wait(2.1f);
        _sounds.PlayMusic(ESoundGroup.MUSIC_GAME, ESound.Game_Music, true);
        Wait(2.1f);
        Assert.Equal(["20-battle.ogg"], _speaker.Heard);

        _sounds.PlayMusic(ESoundGroup.MUSIC_BOSS, ESound.Boss_Music, false);
        Wait(2.1f);
        Assert.Equal(["30-boss.ogg"], _speaker.Heard);

        _sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, false);
        Wait(2.1f);
        Assert.Equal(["10-menu.ogg"], _speaker.Heard);
        // The menu music was asked for twice but started once, so it goes on where it was faded
        // out.
        Assert.Equal([1, 1, 1], _speaker.Lines.Select(line => line.Starts));
    }

    [Fact]
    public void Music_that_is_switched_off_goes_on_unheard()
    {
        _settings.MusicEnable.Value = false;
        _sounds.PlayMusic(ESoundGroup.MUSIC_MENU, ESound.Menu_Music, false);
        Wait(0.1f);
        Assert.Empty(_speaker.Heard);

        // The switch alone makes the music heard, without a second PlayMusic.
        _settings.MusicEnable.Value = true;
        Wait(0.1f);
        Assert.Equal(["10-menu.ogg"], _speaker.Heard);
        Assert.Equal(1, _speaker.Lines.Single().Starts);

        // The music fades out, since it would click if it was cut off.
        _settings.MusicEnable.Value = false;
        // Two frames are too short for the fade to end, so the music must still be heard.
        Wait(0.03f);
        Assert.Single(_speaker.Heard);
        Wait(0.3f);
        Assert.Empty(_speaker.Heard);
    }

    /// <summary>
    /// Unlike music, a short sound that is switched off doesn't even take a line.
    /// </summary>
    [Fact]
    public void Sound_that_is_switched_off_starts_nothing()
    {
        _settings.SoundEnable.Value = false;
        _sounds.PlaySound(ESound.UX_CommonBtn);
        Assert.Empty(_speaker.Lines);
    }

    /// <summary>
    /// Tiers 1 and 2 share the first file, and from there the number is the tier less one, so tier
    /// 7 plays number 6. Sounds that take turns move on with each call of GetSoundItem and begin
    /// again after the third.
    /// </summary>
    [Fact]
    public void Merging_climbs_a_note_for_each_tier_and_hits_take_turns()
    {
        var config = CreateConfig();
        string File(ESound sound, int tier) => Path.GetFileName(config.GetSoundItem(sound, tier)!.File);

        Assert.Equal(
            ["1050-merge-pawn.ogg", "1050-merge-pawn.ogg", "1050-merge-pawn-2.ogg", "1050-merge-pawn-6.ogg"],
            from tier in (int[])[1, 2, 3, 7] select File(ESound.Battle_MergePawn, tier));
        Assert.Equal(
            ["1020-destroy-enemy.ogg", "1020-destroy-enemy-2.ogg", "1020-destroy-enemy-3.ogg", "1020-destroy-enemy.ogg"],
            from _ in Enumerable.Range(0, 4) select File(ESound.Battle_DestroyEnemy, 0));
    }

    /// <summary>
    /// Each call makes a new config, so a test's turns begin at the first variant.
    /// </summary>
    private static SoundsConfig CreateConfig() => new(new(static () => Content.Config.Get<SoundsTable>()), Folder);

    /// <summary>
    /// Runs whole frames until at least the given time has passed.
    /// </summary>
    private void Wait(float seconds)
    {
        for (var time = 0f; time < seconds; time += 1 / 60f) _loop.Step(1 / 60f);
    }
}
