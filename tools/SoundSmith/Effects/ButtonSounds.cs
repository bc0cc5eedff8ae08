using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>Buttons, popups and messages: short, dry and the same everywhere.</summary>
public static class ButtonSounds
{
    public static Sound Tap() =>
        Wood.Hit(980, 0.7).Shape(Envelope.Hit(0.07)) + Tone.Play(0.07, Pitch.Slide(520, 430, 0.03)).Shape(Envelope.Hit(0.06)) * 0.6;

    /// <summary>A popup swings in: a breath of air that ends in a round plop.</summary>
    public static Sound PopupOpen() =>
        Noise.Hiss(0.2).BandPass(Pitch.Slide(700, 2200, 0.16), 1.6).Shape(Envelope.Swell(0.11, 0.2)) * 0.8
        + Tone.Play(0.12, Pitch.Slide(330, 587, 0.06)).Shape(Envelope.Hit(0.1)).At(0.11) * 0.5;

    /// <summary>There is a line to read: two light notes, neither praise nor blame.</summary>
    public static Sound Notice() =>
        Kalimba.Hit("D5", 0.6).Shape(Envelope.Hit(0.18)) + Kalimba.Hit("G5", 0.6).Shape(Envelope.Hit(0.3)).At(0.08);
}
