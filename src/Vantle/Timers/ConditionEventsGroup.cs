/*
 * Polls the waiting conditions in every pass and calls back once they hold.
 */
namespace Vantle;

/// <summary>The condition events of one runner.</summary>
public sealed class ConditionEventsGroup : TimedEventsGroup<ConditionEvent>
{
    protected override void Advance(ConditionEvent condition)
    {
        if (!Holds(condition.triggerCondition, condition))
        {
            condition.onUpdate?.Invoke();
            return;
        }
        // Removed first, so a trigger that throws is not called again next pass.
        UnRegister(condition);
        condition.onTrigger?.Invoke();
    }
}
