/*
 * Checks that the sheets behind events, shop and reminders are complete and agree with each other,
 * since code elsewhere looks rows up by id. Sheets gives the collection in force, and most tests
 * walk whole tables, so a new row is checked without a new test. The last test also draws
 * reminders over several restarts to see that the save remembers which were sent.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.UI;

namespace GameTests;

/// <summary>What the events and reminders rely on in their sheets.</summary>
public sealed class EventSheetTests : PlayerSession
{
    private static DataConfigCollection Sheets => DataConfigCollection.Instance;

    [Fact]
    public void EveryFieldOfOpponentsIsFullAndInOrder()
    {
        // Both tables are joined under their common type BotConfig, so one check serves both.
        Assert.All(Sheets.blitzBotConfigs.Concat<BotConfig>(Sheets.deliveryChampBotConfigs), static row =>
        {
            Assert.Equal(49, row.scores.Length);
            // Compares the scores with a sorted copy of themselves: they may stay equal but must
            // not rise.
            Assert.Equal(row.scores.OrderDescending(), row.scores);
        });
        Assert.Equal(12, Sheets.deliveryChampBotConfigs.Count);
        // The pools, laid end to end, must give the sheet's rows in the same order, so no row is
        // left out, repeated or moved.
        Assert.Equal(Sheets.blitzBotConfigs.Select(static c => c.config), Sheets.blitzBotPools.SelectMany(static p => p.configs));
        Assert.Equal([3, 5, 7], Sheets.remote.race_rewards_config.value.GetRaceRoundGoals());
        // A rank without a prize gives null, which callers have to expect.
        Assert.Null(Sheets.remote.race_rewards_config.value.GetRaceReward(round: 1, rank: 2));
    }

    [Fact]
    public void WhatIsSoldIsInTheShopAndNoProductIsTakenForAnother()
    {
        // Looks each item up by both its ids and expects the very same item. If two rows shared an
        // id, one of them would get the other back.
        Assert.All(Sheets.shopItems,
            static item => Assert.Equal((item, item), (Sheets.GetShopItem(item.PackId), Sheets.GetShopItem(item.id))));
        Assert.Null(Sheets.GetShopItem(""));
        Assert.All(Sheets.remote.special_offers.value.SelectMany(static o => o.shopItemIds),
            static id => Assert.NotNull(Sheets.GetShopItem(id)));
        // A step is either sold, and then needs a shop item, or must give at least one reward.
        Assert.All(Sheets.endlessSales,
            static step => Assert.True(Sheets.GetShopItem(step.iap_id) != null || step.GetRewards().Length > 0));
        // Both passes must show the same prizes, by type and id, as the first level's premium
        // side. Amounts are not compared.
        var looks = Sheets.BattlePassLevels[0].GetPremiumRewards().Select(static r => (r.type, r.id));
        Assert.All(["battle_pass", "battle_pass_ultimate"],
            pack => Assert.Equal(looks, Sheets.GetShopItem(pack)!.GetRewards().Select(static r => (r.type, r.id))));
    }

    [Fact]
    public void EveryPrizeAndChestHasItsPicture()
    {
        // These tables share the base RewardsConfig, so GetRewards can be called on all their rows
        // alike.
        RewardsConfig[] rows = [.. Sheets.leaderboardRws, .. Sheets.blitzRws, .. Sheets.deliveryChampRws,
            .. Sheets.endlessSales, .. Sheets.remote.race_rewards_config.value.configs];
        RewardConfig[] prizes =
        [
            .. rows.SelectMany(static r => r.GetRewards()), .. Sheets.blitzMilestones,
            .. Sheets.BattlePassLevels.SelectMany(static l => l.GetFreeRewards().Concat(l.GetPremiumRewards())),
        ];
        Assert.All(prizes, static r => Assert.True(r.GetRewardIcon() != null && r.value > 0, $"{r.type} {r.id} {r.value}"));
        // Goes through the enum itself, so a new ChestType fails until it has both a top and a
        // bottom picture.
        Assert.All(Enum.GetValues<ChestType>(), static type =>
            Assert.True(AssetsCollection.Instance.GetChestSpriteRewardConfig(type) is { } chest
                && Art.Has(chest.top.Name) && Art.Has(chest.bottom.Name)));
    }

    [Fact]
    public void EveryDailyReminderComesBeforeOneComesAgain()
    {
        Assert.All(Sheets.notifications, static n =>
            Assert.DoesNotContain("", new[] { $"{LocalizationNotif.Get(n.title, "Race")}", $"{LocalizationNotif.Get(n.body, "Race")}" }));
        var daily = Sheets.notifications.Where(static n => n.type == NotificationConfig.Daily).Select(static n => n.id).ToArray();
        var sent = new List<int>();
        // Draws once for each daily reminder. Saving and restarting after each draw means that
        // what was already sent must be known from the save, not from memory.
        foreach (var _ in daily)
        {
            sent.Add(Sheets.GetRandomDailyNotification()!.id);
            Data.Save(now: true);
            KillAndRestart();
        }
        // Only the draws are sorted, so this holds if each reminder came exactly once and the
        // sheet lists them by rising id.
        Assert.Equal(daily, sent.Order());
        // Once all have been sent, the round starts again instead of giving nothing.
        Assert.NotNull(Sheets.GetRandomDailyNotification());
    }
}
