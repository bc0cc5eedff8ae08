using static SoundSmith.Struck;

namespace SoundSmith;

/// <summary>Buttons: short, dry and the same everywhere.</summary>
public static class ButtonSounds
{
    public static Sound Tap() =>
        Wood.Hit(980, 0.7).Shape(Envelope.Hit(0.07)) + Tone.Play(0.07, Pitch.Slide(520, 430, 0.03)).Shape(Envelope.Hit(0.06)) * 0.6;
}
