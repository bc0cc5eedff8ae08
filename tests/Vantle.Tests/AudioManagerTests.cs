/*
 * Drives the audio managers through a headless app whose clock moves with Run, Step and RunUntil.
 * The constructor puts a Player into the active scene, and the tests then play by id, name or clip
 * and inspect the AudioSource that comes back or is found in the scene. They cover limits on
 * sounding clips, reuse of sources, switches, fades, playlists and clips loaded on demand.
 */
using Vantle;
using Vantle.Audio;

namespace VantleTests;

public sealed class AudioManagerTests : IDisposable
{
    private sealed class Player : BaseAudioManager;

    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Ids are positions in these lists: effect 0 is the tap, effect 1 the coin and music 0 the
    /// background track.
    /// </summary>
    private readonly Player _player = new() { audioCollection = new(["sfx_tap_button", "sfx_coin"], ["music_bg"]) };

    public AudioManagerTests() => Scenes.Active.Add(new SceneObject("Audio") { _player });
    public void Dispose() => _app.Dispose();

    [Fact]
    public void LimitsHoldWhileAClipSounds()
    {
        // Without a limit argument the second sound takes over the source of the first. That coin
        // does not count below, where two more start under a limit of 2 and the third gets null.
        Assert.Same(_player.PlaySFX(0), _player.PlaySFX(1));
        Assert.NotNull(_player.PlaySFX(1, limitNumber: 2));
        Assert.NotNull(_player.PlaySFX("SFX_Coin", limitNumber: 2));
        Assert.Null(_player.PlaySFX(1, limitNumber: 2));
        // Running just past the clip's length ends the counted sounds, which frees their places.
        _app.Run(AudioClip.Get("sfx_coin")!.Length + .1f);
        Assert.NotNull(_player.PlaySFX(1, limitNumber: 2));
        Assert.Null(_player.PlaySFX(7));
    }

    [Theory]
    [InlineData(0, false), InlineData(1, false), InlineData(0, true)]
    public void ASoundStartsAtTheSetVolumeWhateverWasDoneToItsSource(int limit, bool loops)
    {
        _player.SetSFXVolume(.5f);
        var source = _player.PlaySFX(1, limit, loops)!;
        source.Volume = .1f;
        source.Mute = true;
        _player.StopSFX(1);
        // The source is the one that was changed above, so starting a sound has to put back volume
        // .5 and clear the mute.
        Assert.Same(source, _player.PlaySFX(0, limit, loops));
        Assert.Equal((.5f, false), (source.Volume, source.Mute));
    }

    [Theory]
    [InlineData(0), InlineData(-2), InlineData(float.NaN), InlineData(float.PositiveInfinity)]
    public void APitchFactorThatIsNoneChangesNothing(float factor)
    {
        // The factor feeds a random pitch, so one play might give 1 by luck; twenty hardly could.
        for (var i = 0; i < 20; i++) Assert.Equal(1, _player.PlaySFX(1, pPitchRandomMultiplier: factor)!.Pitch);
    }

    [Fact]
    public void SwitchesSilenceWhatSoundsAndWhatComes()
    {
        var loop = _player.PlaySFX(1, pLoop: true)!;
        Assert.Same(loop, _player.PlaySFX(1, pLoop: true));
        _player.EnableSFX(false);
        // Switching effects off mutes the loop that sounds already, and a new sound by id is
        // refused with null.
        Assert.Equal((true, null), (loop.Mute, _player.PlaySFX(0)));
        Time.Scale = 0;
        _player.PlayMusicById(0, pLoop: true, pVolume: 0);
        // The same track is asked for again, now fading from 0 to 1 in a second. With the time
        // scale at 0 it must run on real time, so after .5 s the volume is about halfway.
        _player.PlayMusicById(0, pLoop: true, pFadeDuration: 1, pVolume: 1);
        var music = Scenes.FindAll<AudioSource>().Single(s => s.Clip?.Name == "music_bg");
        _app.Run(.5f);
        Assert.InRange(music.Volume, .3f, .9f);
        _player.EnableMusic(false);
        Assert.Equal((true, true), (music.Mute, music.IsPlaying));
    }

    [Fact]
    public void AFullPoolRefusesLoopsAndGrowsWithMutedSourcesWhileEffectsAreOff()
    {
        var (tap, coin) = (AudioClip.Get("sfx_tap_button"), AudioClip.Get("sfx_coin"));
        _player.EnableSFX(false);
        // Unlike a play by id, a play by clip yields a muted source while effects are off. The
        // limit of 9 is high enough not to interfere.
        var sources = Enumerable.Range(0, 3).Select(_ => _player.PlaySFX(coin, limitNumber: 9)!).ToList();
        // Three sources are busy by now: a loop gets null, while the next limited sound adds Sfx_3
        // to the pool.
        Assert.Null(_player.PlaySFX(tap, pLoop: true));
        sources.Add(_player.PlaySFX(coin, limitNumber: 9)!);
        Assert.Equal(["Sfx_2", "Sfx_1", "Sfx_0", "Sfx_3"], sources.Select(s => s.Name));
        Assert.All(sources, s => Assert.True(s.Mute));

        var other = _player.PlaySFX(tap)!;
        _player.StopSFX(coin);
        Assert.Equal((false, true), (sources.Any(s => s.IsPlaying), other.IsPlaying));
    }

    [Fact]
    public void VolumesMultiplyAndANewFadeDropsTheOldOnesCallback()
    {
        var heard = "";
        var effect = _player.PlaySFX(1, pLoop: true)!;
        _player.PlayMusic("MUSIC_BG", pLoop: true);
        _player.SetSFXVolume(.5f);
        // The volume is 1 already, so this callback is heard even though another fade follows at
        // once.
        _player.SetMasterVolume(1, 5, () => heard += "same ");
        _player.SetMasterVolume(0, 1, () => heard += "dropped ");
        _app.Run(.2f);
        _player.SetMasterVolume(.5f, 1, () => heard += "master ");
        _player.StopMusic(1.2f, () => heard += "stopped");
        _app.Run(1.1f);
        // After 1.1 s the master fade of 1 s has ended, giving .5 * .5 = .25, while the music's
        // fade of 1.2 s still runs. The next .2 s finish it.
        Assert.Equal((.25f, true), (effect.Volume, _player.IsPlayingMusic()));
        _app.Run(.2f);
        Assert.Equal(("same master stopped", 0, false), (heard, _player.MusicVolume, _player.IsPlayingMusic()));
    }

    [Fact]
    public void APlaylistGoesOnFromTheCurrentTrackSkipsGapsAndWraps()
    {
        _player.audioCollection = new([], ["sfx_tap_button", "sfx_coin"]);
        _player.PlayMusicById(1, pLoop: true);
        var music = Scenes.FindAll<AudioSource>().Single(s => s.IsPlaying);
        // Track 1 is playing, so the list goes on behind it: id 9 has no clip and shows as null,
        // then it wraps to 0 and 1.
        _player.PlayMusicByIds([0, 1, 9]);
        var played = new List<string?>();
        _app.RunUntil(() =>
        {
            if (played.Count == 0 || played[^1] != music.Clip?.Name) played.Add(music.Clip?.Name);
            return played.Count == 4;
        });
        Assert.Equal(["sfx_coin", null, "sfx_tap_button", "sfx_coin"], played);
    }

    [Fact]
    public void OnDemandClipsFillOnlyEmptyPlacesAndAFailedLoadLeavesItsPlaceEmpty()
    {
        Assets.Register("coin", () => AudioClip.Get("sfx_coin")!);
        var sounds = new AudioCollection(["sfx_tap_button", "", ""], []) { abSfxClips = [new("coin"), new("coin"), new("missing")] };
        // The indices run from -1 to 3. Both ends lie outside the list and place 0 is filled, so
        // these three finish at once; 1 and 2 have to load.
        var loads = Enumerable.Range(-1, 5).Select(sounds.LoadABSfx).ToArray();
        Assert.Equal([true, true, false, false, true], loads.Select(load => load.IsCompleted));
        _app.RunUntil(() => loads.All(load => load.IsCompletedSuccessfully));
        Assert.Equal(["sfx_tap_button", "sfx_coin", ""], sounds.GetSFXNames());
        sounds.UnloadABSfx(1);
        Assert.Equal((null, -1), (sounds.GetSFXClip("sfx_coin", out var index), index));
    }

    [Fact]
    public void TheFirstManagerServesButtonsAndSourcesThatWereCreatedBeforeIt()
    {
        var own = new AudioSource();
        var source = new SfxSource { Clips = ["SFX_Coin"], OwnSource = own };
        // _player is no AudioManager, so it does not compete for Instance. The second manager is
        // destroyed in the step below.
        var manager = new AudioManager { audioCollection = _player.audioCollection };
        var second = new AudioManager();
        Scenes.Active.Add(new SceneObject("Lamp") { own, source });
        Scenes.Active.Add(new SceneObject("Manager") { manager });
        Scenes.Active.Add(new SceneObject("Second") { second });
        _app.Step();
        Assert.Equal((manager, false), (AudioManager.Instance, second.IsAlive()));

        manager.SetSFXVolume(.5f);
        source.SetVolume(.5f);
        source.PlaySFX();
        EventDispatcher.Raise(new UISfxTriggeredEvent("sfx_tap_button"));
        var sounding = Scenes.FindAll<AudioSource>().Where(s => s.IsPlaying).Select(s => (s.Name, s.Clip!.Name, s.Volume));
        // The source's own .5 times the manager's .5 gives .25, while the button sound has just
        // the manager's. Sorting makes the result independent of the order in which sources are
        // found.
        Assert.Equal([("Lamp", "sfx_coin", .25f), ("Manager", "sfx_tap_button", .5f)], sounding.Order());
    }
}
