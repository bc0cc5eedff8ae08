/*
 * Passes each option on to the Magic Cauldron's service. The service is looked up anew at every
 * use and no state is kept here, so the options begin to work once the module has registered it.
 */
using System.ComponentModel;
using Orlexia.MagicCauldron;
using Orlexia.Shared;

namespace LiveOps;

/// <summary>The testers' options for the Magic Cauldron. Without its service they do nothing, and the numbers read −1.</summary>
public sealed class MagicCauldronOptions
{
    private const string Heading = "Magic Cauldron Options";

    [Category(Heading), DisplayName("Stage Index"), Sort(0)]
    public int StageIndex
    {
        get => Service?.PlayerStage ?? -1;
        set
        {
            // Stages count from 0, so the last one allowed is MaxConfigStage − 1: with 5 stages, 9
            // becomes 4 and −3 becomes 0.
            if (Service is { } service) service.SetStageIndex(Math.Clamp(value, 0, service.MaxConfigStage - 1));
        }
    }

    [Category(Heading), DisplayName("Elixir Count"), Sort(1)]
    public int ElixirCount { get => Service?.ElixirCount ?? -1; set => Service?.ElixirCount = value; }

    private static MagicCauldronService? Service => IOptionalService<MagicCauldronService>.Service;

    [Category(Heading), Sort(2)] public void ActiveEvent() => Service?.ActiveEvent();
    [Category(Heading), Sort(3)] public void ForceExpireEvent() => Service?.ForceExpireEvent();
    [Category(Heading), Sort(4)] public void ResetShowPopupFlags() => Service?.CheatResetShownFlags();
    [Category(Heading), Sort(4)] public void PrintDataHandler() => Service?.PrintDataHandler();
}
