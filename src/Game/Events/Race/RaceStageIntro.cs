/*
 * Builds the popup that explains the race, and the three round tiles inside it. Each tile keeps
 * its round's number and holds three backgrounds, which Refresh switches by comparing that number
 * with the next round to play. Enabling a tile runs Init, so chest, title and state are read again
 * whenever it is shown.
 */
using LiveOps.UI;

namespace Runtime;

/// <summary>One of the three rounds in the rules of the race: its chest, and whether it is done, next or still ahead.</summary>
public sealed class RaceStageIntro : Component, INeedsRect
{
    private int currentStageId;
    private SceneObject normal = null!;
    private SceneObject current = null!;
    private SceneObject complete = null!;
    private RaceStageReward chestIco = null!;
    private Label stageName = null!;

    /// <summary>The rules of the race, with a tile for each round.</summary>
    public static PopupIntroduction BuildPopup()
    {
        // Tiles 250 wide at steps of 270 leave gaps of 20 and span 790 of the 800.
        var tiles = Ui.Box("Stages", 800, 190).With([Build(1).At(-270, 0), Build(2), Build(3).At(270, 0)]);
        var prize = PopupIntroduction.Line().Localize(LocalizationCommon.Race_Intro_3);
        var rivals = RaceCart.Build("food-02-corn", "food-07-fish");
        var popup = PopupIntroduction.Build(
            RaceParts.Sign(),
            (Ui.Picture("feature-race", 240), PopupIntroduction.Line().Localize(LocalizationCommon.Race_Intro_1)),
            (rivals, PopupIntroduction.Line().Localize(LocalizationCommon.Race_Intro_2)),
            (tiles, prize));
        // The tiles take the whole width of their card, so it has no coloured field.
        var field = tiles.Parent!.Off();
        // Switching the field off hides its children too, so the tiles move up to the field's own
        // parent to stay visible.
        tiles.SetParent(field.Parent!);
        tiles.At(0, -30);
        prize.FillWidth(50).FillHeight(256, 28);
        return popup;
    }

    private static RaceStageIntro Build(int stageId)
    {
        var tile = new RaceStageIntro { currentStageId = stageId };
        // The tip's place follows the tile: .35, .5 and .65 for rounds 1 to 3. The left tile's
        // bubble thus reaches further right and the right tile's further left.
        Ui.Box($"Stage {stageId}", 250, 190).With([
            tile,
            tile.normal = Ui.Picture("race-plate").Fill().Owner,
            tile.current = Ui.Picture("race-plate-own").Fill().Owner,
            tile.complete = Ui.Box("Done").With([Ui.Picture("race-plate").Fill(), Ui.Picture("tick-round", 64).Top(-10).Right(-10)]),
            tile.stageName = Ui.Text("", 34).FillWidth(20).Bottom(18),
            tile.chestIco = RaceStageReward.Build(stageId, 130, tipAt: .2f + .15f * stageId).Top(2),
        ]);
        return tile;
    }

    public void Init()
    {
        chestIco.ShowStage(currentStageId);
        stageName.LocalizeLiveOps(LocalizationLiveOps.stage_x, currentStageId);
        Refresh();
    }

    /// <summary>
    /// With round 2 next, tile 1 shows as done, tile 2 has the normal and the current plate on
    /// together, and tile 3 only the normal one. The current tile becomes the last sibling, so that
    /// its reward bubble, which can be wider than the tile, is drawn over its neighbours.
    /// </summary>
    public void Refresh()
    {
        var next = PanelHome.CompetitionModel.GetNextRoundId();
        normal.SetActive(currentStageId >= next);
        current.SetActive(currentStageId == next);
        complete.SetActive(currentStageId < next);
        if (currentStageId == next) Owner.SetAsLastSibling();
    }

    protected override void OnEnabled() => Init();
}
