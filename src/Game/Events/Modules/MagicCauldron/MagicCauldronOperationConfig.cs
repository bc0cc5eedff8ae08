using Orlexia.Shared;

namespace Runtime;

/// <summary>The Magic Cauldron's remote settings. By default it runs from Monday to Thursday.</summary>
public sealed class MagicCauldronOperationConfig : OrlexOperationConfig, IMagicCauldronOperationConfig
{
    /// <summary>Reads the current remote row, because a fetch replaces this object while a caller may still hold it.</summary>
    public override bool IsEnable
    {
        get => DataConfigCollection.Instance.remote.live_ops_operation.value.magicCauldron.enabled;
        set => enabled = value;
    }

    protected override IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.FirstHalfOfWeekSchedule;
}

/// <summary>The remote settings of a live-ops module: the usual switches under the modules' names, and a schedule.</summary>
public abstract class OrlexOperationConfig : LiveOpsOperationConfig, ILiveOpsOperationConfig
{
    private IReadOnlyList<EventScheduleConfig>? _scheduleEvents;

    public virtual bool IsEnable { get => enabled; set => enabled = value; }
    public int LevelTease { get => teaseLevel; set => teaseLevel = value; }
    public int LevelUnlock { get => unlockLevel; set => unlockLevel = value; }

    public IReadOnlyList<EventScheduleConfig> ScheduleEvents
    {
        get => _scheduleEvents ?? DefaultScheduleEvents;
        set => _scheduleEvents = value;
    }

    protected virtual IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.Always;

    public void SetFirstHalfOfWeekSchedule() => ScheduleEvents = EventScheduleConfig.FirstHalfOfWeekSchedule;
}
