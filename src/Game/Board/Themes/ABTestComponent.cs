namespace Runtime;

/// <summary>Shows one of two objects by a remote switch. Unlike in the other A/B components, "a" is shown when the switch is on.</summary>
public sealed class ABTestComponent : Component
{
    private bool _isHidden;

    public required string Key { get; init; }
    public SceneObject? A { get; init; }
    public SceneObject? B { get; init; }

    public bool GetABTest => KoreaThemeConfig.GetBoolValue(Key);

    protected override void OnStart()
    {
        if (!_isHidden) TriggerCheck();
    }

    public void TriggerCheck() => Show(a: GetABTest, b: !GetABTest);
    public void HideVariants() => Show(a: false, b: false);

    private void Show(bool a, bool b)
    {
        _isHidden = !a && !b;
        A?.SetActive(a);
        B?.SetActive(b);
    }
}
