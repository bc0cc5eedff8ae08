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

/// <summary>One row of a <see cref="UITweenCurve"/>. Its properties say which fields apply.</summary>
public sealed class UITweenData : ICopiedWithOwner
{
    public ETweenType tweenType;
    public UiRect? target;
    public Curve? curve;

    public bool HaveTarget => tweenType == ETweenType.MoveTarget;
    public bool Vector3Curve => tweenType == ETweenType.MoveTarget;
    public bool SingleCurve => false;
}

/// <summary>What a row of a <see cref="UITweenCurve"/> changes.</summary>
public enum ETweenType { None, MoveTarget }
