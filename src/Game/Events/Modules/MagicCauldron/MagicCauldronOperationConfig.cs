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
