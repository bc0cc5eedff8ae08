/*
 * Checks the sounds of the game: clicks raised as events, the setting that silences them, and
 * music that plays along with effects. The tests look at the audio sources, the music volume and
 * the number of sounds started. The last one verifies that each listed clip can be found.
 */
using Runtime;
using Vantle;
using Vantle.Audio;

namespace GameTests;

public sealed class AudioPlayerTests : PlayerSession
{
    /// <summary>
    /// Looping sources are left out, so music does not count as a sound.
    /// </summary>
    private static bool Sounds =>
        AudioPlayer.Instance.Owner.GetAllInChildren<AudioSource>().Any(static s => s is { IsPlaying: true, Loop: false });

    [Fact]
    public void ButtonsClickUntilThePlayerWantsSilenceWhichLastsToTheNextLaunch()
    {
        // Brings the player into being before the first event is raised.
        _ = AudioPlayer.Instance;
        EventDispatcher.Raise(new UISfxTriggeredEvent("click"));
        Assert.False(Sounds);
        EventDispatcher.Raise(new UISfxTriggeredEvent("btn_close_button"));
        Assert.True(Sounds);
        // Lets the click end, so that it is not mistaken for one after the silencing.
        App.Run(2);

        Data.MiscModel.EnableSFX(false);
        EventDispatcher.Raise(new UISfxTriggeredEvent("button"));
        Assert.False(Sounds);
        App.Run(4);
        KillAndRestart();
        Assert.Equal((true, false), (AudioPlayer.Instance.EnabledMusic, AudioPlayer.Instance.EnabledSFX));
    }

    [Fact]
    public void MusicFadesInAndSoundsNeitherLowerItNorLeaveEachOtherOut()
    {
        var player = AudioPlayer.Instance;
        player.PlayMusicById(MusicIDs.Music.music_bg, pLoop: true, pFadeDuration: 5, pVolume: 1);
        App.Run(.1f);
        // An even fade over five seconds would stand at .02 here: begun, but far from full.
        Assert.InRange(player.MusicVolume, .001f, .2f);
        App.Run(5);

        var sounds = 0;
        App.SoundStarted += _ => sounds++;
        for (var i = 0; i < 10; i++) player.PlaySFX(SfxIDs.Sfx.sfx_coin);
        player.PlaySFX(SfxIDs.Sfx.sfx_win_game);
        App.Run(.5f);
        Assert.Equal((11, 1f), (sounds, player.MusicVolume));
    }

    [Fact]
    public void EverySoundThatHasANumberExists()
    {
        var clips = AudioPlayer.Instance.audioCollection;
        Assert.All(clips.sfxClips.Concat(clips.musicClips), static name => Assert.NotNull(AudioClip.Get(name)));
    }
}
