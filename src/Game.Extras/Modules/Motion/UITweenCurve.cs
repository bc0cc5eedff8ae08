namespace Orlexia.Shared;

/// <summary>Describes the tweens of an object, for templates.</summary>
public sealed class UITweenCurve : Component
{
    public bool isEffectSelf = true;
    public UiRect? target;
    public float fullDuration;
    public List<UITweenData> tweenDatas = [];

    public bool HaveTarget => !isEffectSelf;
}
