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
    public void EverySoundThatHasANumberExists()
    {
        var clips = AudioPlayer.Instance.audioCollection;
        Assert.All(clips.sfxClips.Concat(clips.musicClips), static name => Assert.NotNull(AudioClip.Get(name)));
    }
}
