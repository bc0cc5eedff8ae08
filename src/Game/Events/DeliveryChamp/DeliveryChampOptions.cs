/*
 * Offers developers buttons that reset the championship, add wins, change the bots and log the
 * standings, all through the one DeliveryChampModel.
 */
using System.ComponentModel;

namespace LiveOps;

/// <summary>The developers' options for the delivery championship.</summary>
[Category(Category)]
public sealed class DeliveryChampOptions : LeagueOptions
{
    public const string Category = "DeliveryChamp";

    protected override ILeagueModel League => Model;
    private static DeliveryChampModel Model => DataManager.Instance.DeliveryChampModel;

    [DisplayName("Reset DeliveryChamp (full wipe)")]
    public void ResetAll() => RunAndDescribe(Model.ResetAll, "Full reset done.");

    /// <summary>
    /// The points in this label and the next are plain text, so they must be changed along with
    /// POINTS_NORMAL and POINTS_HARD.
    /// </summary>
    [DisplayName("Win Normal Level (+2 points)")]
    public void WinNormal() => Run(static () => Model.AddScore(isHard: false), "Added score (normal).");

    [DisplayName("Win Hard Level (+4 points)")]
    public void WinHard() => Run(static () => Model.AddScore(isHard: true), "Added score (hard).");

    /// <summary>
    /// The ranges in these labels hold for a sheet with keys 1 to 12: 12 rows / 4 groups = 3 each,
    /// so group 2 skips 3 rows and draws from 4-6.
    /// </summary>
    [DisplayName("Set Bot Group 1 (hardest, config 1-3)")]
    public void SetBotGroup1() => SetBotGroup(1);

    [DisplayName("Set Bot Group 2 (config 4-6)")]
    public void SetBotGroup2() => SetBotGroup(2);

    [DisplayName("Set Bot Group 3 (config 7-9)")]
    public void SetBotGroup3() => SetBotGroup(3);

    [DisplayName("Set Bot Group 4 (easiest, config 10-12)")]
    public void SetBotGroup4() => SetBotGroup(4);

    [DisplayName("Print Top 10 Bots")]
    public void PrintTopBots() => Log.Info(Model.GetDeliveryChampBotScoresString(10));

    /// <summary>
    /// The model draws a random config from the group with -1 excluded, so the present config can
    /// come up again.
    /// </summary>
    private void SetBotGroup(int group) => Run(() => Model.SetBotGroup(group), $"Bot group set to {group}.");
}
