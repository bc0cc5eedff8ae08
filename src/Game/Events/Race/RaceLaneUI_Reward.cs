/*
 * Builds the winner's plate with its medal, chest, name and claim button, and fills it for one
 * winner. Build makes the parts once with placeholder pictures and an empty name, so Show has to
 * run before the plate is switched on. The lane that owns the plate listens to the button and
 * decides when the plate appears.
 */
namespace LiveOps.UI;

/// <summary>The plate that drops onto the winner's lane: medal, chest, and for the player the button that claims it.</summary>
public sealed class RaceLaneUI_Reward : Component, INeedsRect
{
    private Image imgBg = null!;
    private Image imgChest = null!;
    private Label txtWinner = null!;

    public JustButton btnClaim { get; private set; } = null!;

    public static RaceLaneUI_Reward Build()
    {
        var plate = new RaceLaneUI_Reward { imgBg = new("race-plate") };
        Ui.Box("Reward", 660, 170).With([
            plate,
            plate.imgBg,
            RaceParts.Medal(124).Left(18).Shift(0, 8),
            plate.imgChest = Ui.Picture("coffer-gold", 170).Left(140).Shift(0, 20),
            plate.txtWinner = ContestParts.NameLabel(48).FillWidth(320, 30).Shift(0, 6),
            plate.btnClaim = Theme.Button("", width: 300, height: 124).Named("Claim").Right(26).Shift(0, 4),
        ]);
        plate.btnClaim.Localize(LocalizationCommon.Claim).Owner.Add(new IdlePulse { Strength = .05f });
        return plate;
    }

    /// <summary>
    /// Name and button share the right part of the plate, so exactly one of them is active: a
    /// claimable prize shows the button, any other the winner's name.
    /// </summary>
    public void Show(string winner, bool mine, Sprite chest, bool claimable)
    {
        imgBg.Sprite = Art.Get(mine ? "race-plate-own" : "race-plate");
        imgChest.Sprite = chest;
        txtWinner.Text = winner;
        txtWinner.SetActive(!claimable);
        btnClaim.SetActive(claimable);
    }
}
