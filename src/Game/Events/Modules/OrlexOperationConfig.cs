/*
 * Lets a module read the game's operation settings through its own interface. The switch and the
 * two levels pass straight through to inherited fields, so both sets of names share one value,
 * while the schedule is held here.
 */
using Orlexia.Shared;

namespace Runtime;

/// <summary>The remote settings of a live-ops module: the usual switches under the modules' names, and a schedule.</summary>
public abstract class OrlexOperationConfig : LiveOpsOperationConfig, ILiveOpsOperationConfig
{
    private IReadOnlyList<EventScheduleConfig>? _scheduleEvents;

    public virtual bool IsEnable { get => enabled; set => enabled = value; }
    public int LevelTease { get => teaseLevel; set => teaseLevel = value; }
    public int LevelUnlock { get => unlockLevel; set => unlockLevel = value; }

    public IReadOnlyList<EventScheduleConfig> ScheduleEvents
    {
        // The fallback is read at each call and not stored, so a subclass changes it by overriding
        // DefaultScheduleEvents alone.
        get => _scheduleEvents ?? DefaultScheduleEvents;
        set => _scheduleEvents = value;
    }

    protected virtual IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.Always;

    public void SetFirstHalfOfWeekSchedule() => ScheduleEvents = EventScheduleConfig.FirstHalfOfWeekSchedule;
}
