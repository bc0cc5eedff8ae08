using Engine;
using LiveOps.Data;
using Runtime;
using Stages;

namespace SoundSmith;

/// <summary>Plays the real game and hears what leaves its loudspeakers.</summary>
public static class PlayedGame
{
    private const int Level = 8;
    private const float Minute = 60, CoinGap = .04f;

    /// <summary>The first minute of a level, played by somebody who pays attention.</summary>
    public static double[][] FirstMinute(bool withMusic, bool withEffects)
    {
        using var app = new HeadlessApp();
        var ears = PutOnEarphones();
        DataManager.Instance.MiscModel.EnableMusic(withMusic);
        DataManager.Instance.MiscModel.EnableSFX(withEffects);
        var player = new LevelPlayer(app);
        player.Open(Level);
        ears.Take();
        player.Play(new AttentivePlayer());
        return Channels(ears.Take(), Minute);
    }

    /// <summary>The loudest things that may happen at once: a purse of coins lands, and ice cracks under the last box of a combo.</summary>
    public static IEnumerable<(string Name, double[][] Heard)> PileUps()
    {
        yield return ("ten coins", Hear(app =>
        {
            for (var i = 0; i < 10; i++, app.Run(CoinGap)) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_coin);
        }));
        yield return ("two ice hits and a sixth box", Hear(_ =>
        {
            for (var i = 0; i < 2; i++) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_ice_hit);
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_combo6);
        }));
    }

    private static double[][] Hear(Action<HeadlessApp> play)
    {
        using var app = new HeadlessApp();
        var ears = PutOnEarphones();
        play(app);
        app.Run(1);
        return Channels(ears.Take(), 2);
    }

    private static Earphones PutOnEarphones()
    {
        var ears = new Earphones();
        Scenes.Kept.Add(new("Earphones") { ears });
        return ears;
    }

    /// <summary>Left and right, at the rate of the other sounds.</summary>
    private static double[][] Channels(float[] stereo, float longest)
    {
        const double step = (double)Earphones.Rate / Sound.Rate;
        var count = Math.Min(Sound.Count(longest), (int)(stereo.Length / 2 / step) - 1);
        return [Channel(0), Channel(1)];

        double[] Channel(int side)
        {
            var samples = new double[count];
            for (var i = 0; i < count; i++)
            {
                var at = (int)(i * step);
                samples[i] = double.Lerp(stereo[at * 2 + side], stereo[at * 2 + 2 + side], i * step - at);
            }
            return samples;
        }
    }
}
