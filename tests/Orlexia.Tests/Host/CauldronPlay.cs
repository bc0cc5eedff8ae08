namespace OrlexiaTests;

/// <summary>What a player does with the Magic Cauldron, through its service or with taps.</summary>
public static class CauldronPlay
{
    extension(MagicCauldronService cauldron)
    {
        public List<int> FreeSlots => [.. Enumerable.Range(0, cauldron.MaxColor).Where(slot => cauldron.SelectingElixirs[slot] < 0)];
        public List<int> FreeColors => [.. Enumerable.Range(0, cauldron.MaxColor).Except(cauldron.SelectingElixirs)];
        /// <summary>The colours that the hidden recipe has in the free slots.</summary>
        public List<int> RightColors => cauldron.FreeSlots.ConvertAll(slot => cauldron.GetCurrentResult()[slot]);

        /// <summary>Fills the free slots from left to right.</summary>
        public void Guess(IEnumerable<int> colors)
        {
            foreach (var (slot, color) in cauldron.FreeSlots.Zip(colors.ToList())) cauldron.ChangeSelectingElixirs(slot, color);
        }

        public void Solve()
        {
            while (!cauldron.IsSuccessFound) cauldron.Guess(cauldron.RightColors);
        }

        /// <summary>Guesses until the recipe has stopped keeping away, so that <c>RightColors</c> wins.</summary>
        public void WearDown()
        {
            var stage = cauldron.GetStageConfig(cauldron.PlayerStage);
            var evasions = ServiceRegistry.Get<MagicCauldronConfig>().GetDifficulty(stage.color, stage.difficulty).minCombination;
            while (cauldron.GetAllPlayerTried().Count < evasions) cauldron.Guess(cauldron.RightColors);
        }
    }

    extension(SmallHost host)
    {
        public MagicCauldronPopup Board => host.Popups.GetPopup<MagicCauldronPopup>()!;

        /// <summary>A run at a stage, without the guided guess, and with the board open.</summary>
        public void OpenRun(int stage = 0, int elixir = 100, Action<MagicCauldronService>? before = null)
        {
            host.Cauldron.OnCheckActiveEvent();
            host.Cauldron.ElixirCount = 0;
            host.Cauldron.StartEvent();
            host.Cauldron.OnConfirmShowTooltipRw();
            host.Settle();
            host.CloseBoard();
            host.Cauldron.SetStageIndex(stage);
            host.Cauldron.ElixirCount = elixir + 100;
            if (stage == 0) host.Cauldron.WearDown();
            before?.Invoke(host.Cauldron);
            host.Cauldron.ElixirCount = elixir;
            host.OpenBoard();
        }

        public void OpenBoard()
        {
            host.Cauldron.ShowPopupMagicCauldron(queue: false).Forget();
            host.Settle();
        }

        public void CloseBoard()
        {
            host.Board.ClosePopup();
            host.App.Run(.15f);
        }

        /// <summary>Until bottles have landed and the board takes taps again.</summary>
        public void Settle()
        {
            host.App.Run(.5f);
            host.App.RunUntil(() => host.Board is { IsBlocked: false, IsAnimation: false }, what: "a board at rest");
            host.App.Run(.4f);
        }

        /// <summary>Taps where the bottle of a colour is seen, be it resting or just moving.</summary>
        public void TapBottle(int color, float seconds = 0)
        {
            var skin = UIMagicCauldronElixir.GetInitSkinName(color);
            var slot = Scenes.FindAll<UIMagicCauldronElixirTray>().First(slot => slot.Elixir?.Name == skin);
            var seen = slot.Elixir!.IsActiveAndEnabled ? slot.Elixir.Transform : slot.MoveRect;
            host.App.PressAndHold(WorldPoint.ToScreen(seen), seconds);
        }

        public void TapBottles(IEnumerable<int> colors)
        {
            foreach (var color in colors.ToList())
            {
                host.App.Run(.3f);
                host.TapBottle(color);
            }
        }

        /// <summary>The colours of the bottles that stand on the counter, as they are drawn.</summary>
        public List<int> ColorsOnCounter()
        {
            host.App.Run(1.4f);
            var skins = host.App.Find("Coasters").GetAllInChildren<UiFigure>().ConvertAll(static figure => figure.Player.Skin);
            return [.. Enumerable.Range(0, 7).Where(color => skins.Contains(UIMagicCauldronElixir.GetInitSkinName(color)))];
        }

        public bool Shows(string key) =>
            Scenes.FindAll<Label>().Any(label => label.Text == OrlexLocalizationText.Of(key) && label.Transform.WorldScale.X > 0);

        /// <summary>What the wallet must hold at the run's present stage.</summary>
        public IEnumerable<string> RewardsDue()
        {
            var stages = Enumerable.Range(0, host.Cauldron.PlayerStage).Select(host.Cauldron.GetStageReward);
            var chest = host.Cauldron.IsRunComplete ? host.Cauldron.ChestRewards : [];
            return stages.Concat(chest).Select(static reward => reward.ToJsonString());
        }
    }
}
