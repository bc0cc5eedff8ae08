using Vantle.Audio;

namespace VantleTests;

public sealed class AudioManagerTests : IDisposable
{
    private sealed class Player : BaseAudioManager;

    private readonly HeadlessApp _app = new();
    private readonly Player _player = new() { audioCollection = new(["sfx_tap_button", "sfx_coin"], ["music_bg"]) };

    public AudioManagerTests() => Scenes.Active.Add(new SceneObject("Audio") { _player });
    public void Dispose() => _app.Dispose();

    [Fact]
    public void LimitsHoldWhileAClipSounds()
    {
        Assert.Same(_player.PlaySFX(0), _player.PlaySFX(1));
        Assert.NotNull(_player.PlaySFX(1, limitNumber: 2));
        Assert.NotNull(_player.PlaySFX("SFX_Coin", limitNumber: 2));
        Assert.Null(_player.PlaySFX(1, limitNumber: 2));
        _app.Run(AudioClip.Get("sfx_coin")!.Length + .1f);
        Assert.NotNull(_player.PlaySFX(1, limitNumber: 2));
        Assert.Null(_player.PlaySFX(7));
    }

    [Fact]
    public void SwitchesSilenceWhatSoundsAndWhatComes()
    {
        var loop = _player.PlaySFX(1, pLoop: true)!;
        Assert.Same(loop, _player.PlaySFX(1, pLoop: true));
        _player.EnableSFX(false);
        Assert.Equal((true, null), (loop.Mute, _player.PlaySFX(0)));
        Time.Scale = 0;
        _player.PlayMusicById(0, pLoop: true, pVolume: 0);
        _player.PlayMusicById(0, pLoop: true, pFadeDuration: 1, pVolume: 1);
        var music = Scenes.FindAll<AudioSource>().Single(s => s.Clip?.Name == "music_bg");
        _app.Run(.5f);
        Assert.InRange(music.Volume, .3f, .9f);
        _player.EnableMusic(false);
        Assert.Equal((true, true), (music.Mute, music.IsPlaying));
    }
}
