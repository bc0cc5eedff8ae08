namespace Vantle;

/// <summary>The condition events of one runner.</summary>
public sealed class ConditionEventsGroup : TimedEventsGroup<ConditionEvent>
{
    protected override void Advance(ConditionEvent condition)
    {
        if (Holds(condition.triggerCondition, condition))
        {
            UnRegister(condition);
            condition.onTrigger?.Invoke();
            return;
        }
        try { condition.onUpdate?.Invoke(); }
        catch
        {
            UnRegister(condition);
            throw;
        }
    }
}
