namespace Vantle;

/// <summary>A timer that its owner steps.</summary>
public sealed class TimedAction
{
    public Action? onFinished;
    public float timeTarget;
    private bool m_active;
    private float m_elapsedTime;

    public bool IsRunning => m_active;
    public float RemainTime => timeTarget - m_elapsedTime;

    /// <summary>A time of 0 or less stops the timer without a callback.</summary>
    public void Start(float pTargetTime)
    {
        m_active = pTargetTime > 0;
        if (!m_active) return;
        m_elapsedTime = 0;
        timeTarget = pTargetTime;
    }

    public void Update(float pElapsedTime)
    {
        if (!m_active) return;
        m_elapsedTime += pElapsedTime;
        if (m_elapsedTime >= timeTarget) Finish();
    }

    public void UpdateWithTimeScale(float pElapsedTime) => Update(pElapsedTime * Time.Scale);

    /// <summary>Calls <see cref="onFinished"/>, whether the timer ran or not.</summary>
    public void Finish()
    {
        m_elapsedTime = timeTarget;
        m_active = false;
        onFinished?.Invoke();
    }

    public void Stop()
    {
        m_elapsedTime = 0;
        m_active = false;
    }

    public void SetElapsedTime(float pValue) => m_elapsedTime = pValue;
    public float GetElapsedTime() => m_elapsedTime;
}
