using Quendle;

namespace Flintwick.UiKit;

/// <summary>Refits the <see cref="ISafeAreaUpdatable"/> on its object whenever the safe area changes. Throws without one.</summary>
public sealed class RuntimeSafeAreaUpdater : CacheGameComponent<ISafeAreaUpdatable>
{
    private Area _safeArea;

    protected override void OnStart() => Refit();

    protected override void OnFrame()
    {
        if (Screen.SafeArea != _safeArea) Refit();
    }

    private void Refit()
    {
        _safeArea = Screen.SafeArea;
        component!.UpdateRect();
    }
}
