using System.Collections;

namespace Vantle;

/// <summary>The root of objects that outlive their scene. The first one stays; those of later scenes destroy themselves.</summary>
public sealed class DontDestroyedGroup : Component
{
    private static readonly PerRun<DontDestroyedGroup?> m_Instance = new();

    protected override void OnStart()
    {
        if (m_Instance.Value.IsAlive())
        {
            Owner.Destroy();
            return;
        }
        m_Instance.Value = this;
        StartRoutine(Keep());
    }

    private IEnumerator Keep()
    {
        yield return null; // the children may detach themselves first
        if (Owner.Children.Count == 0) Owner.Destroy();
        else Owner.KeepAcrossScenes();
    }
}
