using LiveOps.Config;
using Orlexia.Shared;

namespace Runtime;

/// <summary>The magic cauldron, which boils from Monday to Thursday.</summary>
public sealed class MagicCauldronOperationConfig : OrlexOperationConfig, IMagicCauldronOperationConfig
{
    /// <summary>Asks the record that is in force: the module keeps its own over a fetch, which may switch it off.</summary>
    public override bool IsEnable
    {
        get => DataConfigCollection.Instance.remote.live_ops_operation.value.magicCauldron.enabled;
        set => enabled = value;
    }

    protected override IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.FirstHalfOfWeekSchedule;
}
