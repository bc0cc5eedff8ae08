namespace Vantle;

/// <summary>A visual effect on a scene object. It can hide itself when its life time is over.</summary>
public abstract class CFX_Component : Component
{
    private bool m_autoDeactivate;
    private float m_elapsedTime;
    private float m_customLifeTime;

    public bool initialized { get; private set; }
    /// <summary>Called when the effect hides itself after its life time.</summary>
    public Action? onHidden { get; set; }
    /// <summary>Those that <see cref="SetSortingOrder"/> sorts; found below the object when left empty.</summary>
    public Visual[] renderers { get; set; } = [];
    /// <summary>Seconds.</summary>
    public float lifeTime { get; set; }

    public virtual void Initialize()
    {
        if (initialized) return;
        initialized = true;
        Validate();
    }

    public virtual float GetLifeTime()
    {
        Initialize();
        return lifeTime;
    }

    /// <param name="p_pAutoDeactivate">Deactivates the object when the life time is over.</param>
    /// <param name="p_pCustomLifeTime">Replaces the effect's own life time when it is above 0.</param>
    public virtual void Play(bool p_pAutoDeactivate, float p_pCustomLifeTime = 0)
    {
        m_elapsedTime = 0;
        m_customLifeTime = p_pCustomLifeTime > 0 ? p_pCustomLifeTime : GetLifeTime();
        m_autoDeactivate = p_pAutoDeactivate;
        Enabled = p_pAutoDeactivate;
    }

    /// <summary>Emits nothing more; what is there runs out.</summary>
    public abstract void Stop();

    /// <summary>Removes what is there.</summary>
    public abstract void Clear();

    public virtual void SetSortingOrder(int p_pValue)
    {
        Initialize();
        foreach (var renderer in renderers) renderer.SortingOrder = p_pValue;
    }

    /// <summary>Finds the effect's parts and its life time. Runs once.</summary>
    protected abstract void Validate();

    protected override void OnStart() => Initialize();

    protected override void OnFrame()
    {
        if (!m_autoDeactivate || m_customLifeTime <= 0)
        {
            Enabled = false;
            return;
        }
        m_elapsedTime += Time.Delta;
        if (m_elapsedTime < m_customLifeTime) return;
        Clear();
        Stop();
        onHidden?.Invoke();
        Owner.SetActive(false);
    }
}
