using Runtime;
using Vantle;
using Vantle.Audio;

namespace GameTests;

public sealed class AudioPlayerTests : PlayerSession
{
    private static bool Sounds =>
        AudioPlayer.Instance.Owner.GetAllInChildren<AudioSource>().Any(static s => s is { IsPlaying: true, Loop: false });

    [Fact]
    public void ButtonsClickUntilThePlayerWantsSilenceWhichLastsToTheNextLaunch()
    {
        _ = AudioPlayer.Instance;
        EventDispatcher.Raise(new UISfxTriggeredEvent("click"));
        Assert.False(Sounds);
        EventDispatcher.Raise(new UISfxTriggeredEvent("btn_close_button"));
        Assert.True(Sounds);
        App.Run(2);

        Data.MiscModel.EnableSFX(false);
        EventDispatcher.Raise(new UISfxTriggeredEvent("button"));
        Assert.False(Sounds);
        App.Run(4);
        KillAndRestart();
        Assert.Equal((true, false), (AudioPlayer.Instance.EnabledMusic, AudioPlayer.Instance.EnabledSFX));
    }

    [Fact]
    public void MusicFadesInAndMakesRoomForAWinThatIsHeard()
    {
        var player = AudioPlayer.Instance;
        player.PlayMusicById(MusicIDs.Music.music_bg, pLoop: true, pFadeDuration: 5, pVolume: 1);
        App.Run(.1f);
        Assert.InRange(player.MusicVolume, .001f, .2f);
        App.Run(5);
        Assert.Equal(1, player.MusicVolume);

        Data.MiscModel.EnableSFX(false);
        player.PlaySFX(SfxIDs.Sfx.sfx_win_game);
        App.Run(.5f);
        Assert.Equal(1, player.MusicVolume);

        Data.MiscModel.EnableSFX(true);
        player.PlaySFX(SfxIDs.Sfx.sfx_win_game);
        App.Run(.5f);
        Assert.Equal(.25f, player.MusicVolume);
        App.Run(4);
        Assert.Equal(1, player.MusicVolume);
    }

    [Fact]
    public void TapsAreNeverTwiceTheSameAndCoinsAlways()
    {
        Assert.Equal(8, Pitches(SfxIDs.Sfx.sfx_tap_item).Distinct().Count());
        Assert.All(Pitches(SfxIDs.Sfx.sfx_tap_item), static pitch => Assert.InRange(pitch, .94f, 1.06f));
        Assert.All(Pitches(SfxIDs.Sfx.sfx_coin), static pitch => Assert.Equal(1, pitch));

        List<float> Pitches(SfxIDs.Sfx id)
        {
            var pitches = new List<float>();
            for (var i = 0; i < 8; i++, App.Run(.2f))
            {
                AudioPlayer.Instance.PlaySFX(id);
                pitches.Add(AudioPlayer.Instance.Owner.GetAllInChildren<AudioSource>().First(static s => s is { IsPlaying: true, Loop: false }).Pitch);
            }
            return pitches;
        }
    }

    [Fact]
    public void EverySoundThatHasANumberExists()
    {
        var clips = AudioPlayer.Instance.audioCollection;
        Assert.All(clips.sfxClips.Concat(clips.musicClips), static name => Assert.NotNull(AudioClip.Get(name)));
    }
}
