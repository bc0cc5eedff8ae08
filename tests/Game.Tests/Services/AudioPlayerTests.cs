using Runtime;
using Vantle;
using Vantle.Audio;

namespace GameTests;

public sealed class AudioPlayerTests : PlayerSession
{
    private static bool Sounds =>
        AudioPlayer.Instance.Owner.Components.OfType<AudioSource>().Any(static s => s is { IsPlaying: true, Loop: false });

    [Fact]
    public void Buttons_click_until_the_player_wants_silence_which_lasts_to_the_next_launch()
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
    public void Every_sound_that_has_a_number_exists()
    {
        var clips = AudioPlayer.Instance.audioCollection;
        Assert.All(clips.sfxClips.Concat(clips.musicClips), static name => Assert.NotNull(AudioClip.Get(name)));
    }
}
