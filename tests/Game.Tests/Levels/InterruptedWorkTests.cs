/*
 * Starts one kind of work on a board, replaces the level after a growing number of frames and
 * checks that the unfinished work has no late effect. Begin sets up the board and leaves the work
 * running; Stock puts boosters, coins, golden items and stars into one string for comparison. The
 * replacement must be silent, change no stock and leave a complete new board.
 */
using LiveOps;
using LiveOps.Data;
using Stages;

namespace GameTests;

/// <summary>Whatever is at work on a board ends with it, in whichever frame the level is taken down.</summary>
public sealed class InterruptedWorkTests : MechanicSession
{
    /// <summary>More food than the pool has copies: a damaged one cannot stay out of sight.</summary>
    private static readonly LevelInfo s_fullBoard = SketchBook.Sketch("pgfsamcr", "4: 9 9 9", "0: 9 9 9", "-4: 9 9 9").Build();

    public enum Work { Order, Cart, Shuffle, GoldenItem, NextRow }

    [Theory]
    [InlineData(Work.Order, 140)]
    [InlineData(Work.Cart, 140)]
    [InlineData(Work.Shuffle, 160)]
    [InlineData(Work.GoldenItem, 70)]
    [InlineData(Work.NextRow, 200)]
    public void NothingGoesOnAsIfItHadFinished(Work work, int frames)
    {
        var heard = new List<string>();
        App.SoundStarted += clip => heard.Add(clip.Name);
        // Each round begins the work afresh and cuts it one frame later than the last, from frame
        // 0 to frames - 1.
        for (var frame = 0; frame < frames; frame++)
        {
            Begin(work);
            for (var i = 0; i < frame; i++) App.Step();
            var before = Stock();
            heard.Clear();
            Director.ReplaceLevel(s_fullBoard);
            // The frame is part of each compared pair so that a failure names the moment of the
            // cut. These three checks run before the next step, so they see only what the
            // replacement itself did.
            Assert.Equal((frame, ""), (frame, string.Join(' ', heard)));
            Assert.Equal((frame, before), (frame, Stock()));
            Assert.Equal((frame, true), (frame, Director.GameDifficultyManager.IsAllScrewMoved));

            App.Step();
            Player.WaitForBoard();
            var served = Director.EntitiesManager.GoodsItems.FindAll(static item => item.HasGeneratedColor);
            // Food still held by the old work would be missing here, so the number of items in use
            // must match what the new level has spawned.
            Assert.Equal((frame, Director.GameDifficultyManager.ScrewSpawned), (frame, served.Count));
            Assert.DoesNotContain(served, static item => item.Renderer.Sprite == null);
        }
    }

    /// <summary>What the level has spent and earned.</summary>
    private static string Stock() => string.Join(' ', Enum.GetValues<IDs.Booster>().Select(static type => Data.GetBoosters(type)))
        + $" {Coins} {DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel} {DataManager.Transitioned.StarsEarnedInCurrentLevel}";

    private void Begin(Work work)
    {
        // Set in each call, because the same session goes through many boards; only the golden
        // item needs the collection.
        Data.RemoteConfig.live_ops_operation.value.collection.enabled = work == Work.GoldenItem;
        switch (work)
        {
            case Work.Order:
                OpenSketch("with orders", "4: ggg/fff/sss/aaa/mmm/rrr/ccc", "0: ppp");
                PickRow(Shelves[1]);
                App.Run(.6f);
                break;
            case Work.GoldenItem:
                OpenSketch("0: pp* p..");
                Director.EntitiesManager.GoldenItems[0].CheckMove();
                break;
            case Work.NextRow:
                OpenSketch("0: p../p../p../ggg/fff/sss/aaa/mmm/rrr");
                Hub.BoosterTriggered!(IDs.Booster.b_Magnet);
                break;
            default:
                OpenSketch("4: ppp/ggg fff/sss", "0: aaa/mmm rrr/ccc");
                // Both tools get a tray with four foods. The short run ends before the event, so
                // the tool starts on a filled tray.
                Director.FillTray(4);
                App.Run(.8f);
                Hub.BoosterTriggered!(work == Work.Cart ? IDs.Booster.b_ShoppingCart : IDs.Booster.b_Shuffle);
                break;
        }
    }
}
