namespace Orlexia.MagicCauldron;

/// <summary>Owns the Magic Cauldron's record. Every operation saves it, except those on the special-offer flags.</summary>
public sealed class MagicCauldronDataHandler : GameEventBase<MagicCauldronData>
{
    /// <summary>The elixir that a run begins with.</summary>
    public const int NumElixirBase = 3;

    private const int Empty = -1;

    public override string EventName => "MagicCauldron";
    public override IReadOnlyList<EventScheduleConfig> DefaultScheduleEvents => EventScheduleConfig.FirstHalfOfWeekSchedule;

    public bool IsEventStarted => _Data.isEventStarted;
    protected override bool HasTakenPart => IsEventStarted;
    public IReadOnlyList<IReadOnlyList<int>> PlayerTried => _Data.playerTried;
    public int CurrentPlayerChooseRight => _Data.playerChooseRight;
    public IReadOnlyList<int> CurrentResult => _Data.result;
    public int PlayerElixir => _Data.playerElixir;
    public int PlayerStage => _Data.stageIdx;
    public int NumJoinEvent => _Data.numJoinEvent;
    public bool IsNeedConfirmNewEvent => _Data.isNeedConfirmNewEvent;
    public bool IsShowTooltipRw => _Data.isShowTooltipRw;
    public int PoolIdx => _Data.poolIdx;
    public int MaxColor => _Data.maxColor;
    public IReadOnlyList<int> SelectingElixirs => _Data.selectingElixirs;
    public int PoolCollectionID => _Data.poolCollectionID;
    public bool IsPlayTutorial => _Data.isPlayedTutorial;
    public bool IsSuccessFound => _Data.playerChooseRight.IsAllBitOne(MaxColor);
    public bool IsForceSuperEasyInitConfig => PoolCollectionID == 0 && _Data.countPlayInitConfig > 1;
    public bool CompletedEventOnce { get => _Data.isCompletedOnce; set => Change(ref _Data.isCompletedOnce, value); }
    public bool SeasonOfferActivated => _Data.seasonOfferActivated;
    public bool Td1Shown => _Data.td1Shown;
    public bool Td2Shown => _Data.td2Shown;
    public bool Td3Shown => _Data.td3Shown;

    /// <summary>Tells whether the configuration has the pool and the stage that a loaded record names.</summary>
    internal Predicate<MagicCauldronData>? FitsConfig { get; set; }

    public override void Init()
    {
        base.Init();
        if (_Data.IsPlayable() && FitsConfig?.Invoke(_Data) != false) return;
        Log.Error("[MagicCauldron] The saved record is damaged; the event begins anew");
        _Data = new();
        Save();
    }

    public override void ActiveEvent(DateTime pEndDate)
    {
        base.ActiveEvent(pEndDate); // still asks whether the player took part in the last run
        _Data.isEventStarted = false;
        _Data.isNeedConfirmNewEvent = true;
        _Data.playerElixir = NumElixirBase;
        _Data.numJoinEvent++;
        Save();
    }

    public void StartEvent(int userSegment, int poolIdx)
    {
        _Data.poolCollectionID = userSegment;
        _Data.poolIdx = poolIdx;
        _Data.isEventStarted = true;
        _Data.isShowTooltipRw = true;
        if (userSegment == 0) _Data.countPlayInitConfig++;
        Save();
    }

    public void SetStageIndex(int index) => Change(ref _Data.stageIdx, index);

    /// <summary>An empty tray, no guesses, and a random recipe.</summary>
    public void SetStageData(int maxColor, int targetTry, int maxTry)
    {
        _Data.maxColor = maxColor;
        _Data.targetTry = targetTry;
        _Data.maxTry = maxTry;
        _Data.playerChooseRight = 0;
        _Data.playerTried = [];
        _Data.countNotFound = 0;
        ResetSelectingData();
        GenerateStartResult();
    }

    public void AddPlayerElixir(int amount) => SetPlayerElixir(PlayerElixir + amount);
    public void SetPlayerElixir(int amount) => Change(ref _Data.playerElixir, amount);
    public void OnConfirmNewEvent() => Change(ref _Data.isNeedConfirmNewEvent, false);
    public void OnConfirmShowTooltipRw() => Change(ref _Data.isShowTooltipRw, false);

    /// <summary>Either way, the next guess gets the tutorial's recipe.</summary>
    public void SetPlayTutorial(bool isPlayed)
    {
        IsGenerateForTutorial = true;
        Change(ref _Data.isPlayedTutorial, isPlayed);
    }

    public void TriggerSeasonOfferActivated() => _Data.seasonOfferActivated = true;
    public void TriggerTd1Shown() => _Data.td1Shown = true;
    public void TriggerTd2Shown() => _Data.td2Shown = true;
    public void TriggerTd3Shown() => _Data.td3Shown = true;

    public void ResetAllFlags()
    {
        _Data.seasonOfferActivated = false;
        _Data.td1Shown = false;
        _Data.td2Shown = false;
        _Data.td3Shown = false;
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Save();
    }

    // The recipe is not fixed. Each guess may replace it by another that agrees with every hint given so far, chosen so that the first
    // guesses reveal little and a guess that follows the hints wins at the latest as number maxTry.

    /// <summary>The last complete selection repeated an earlier guess, and was refunded.</summary>
    public bool IsSameSelection { get; private set; }
    public bool IsGenerateForTutorial { get; private set; }

    private IEnumerable<int> Slots => Enumerable.Range(0, MaxColor);

    /// <summary>Fills a slot for one elixir, or empties it with −1 and refunds one. A full tray is judged at once.</summary>
    public void SetSelectionData(int index, int colorIndex)
    {
        if (_Data.selectingElixirs[index] == colorIndex) return;
        _Data.selectingElixirs[index] = colorIndex;
        AddPlayerElixir(colorIndex == Empty ? 1 : -1);
        IsSameSelection = false;
        if (_Data.selectingElixirs.Contains(Empty)) return;

        List<int> guess = [.. _Data.selectingElixirs];
        IsSameSelection = CheckSameSelection(guess);
        if (!IsSameSelection)
        {
            // Only a stage's first guess can be staged: a later one might contradict the hints.
            var isTutorial = IsGenerateForTutorial && PlayerTried.Count == 0 && MaxColor > 1;
            if (isTutorial) _Data.result = [guess[0], .. guess[2..], guess[1]];
            UpdateCurrentStageCollect(guess, isTutorial);
            IsGenerateForTutorial = false;
        }
        ResetSelectingData();
        if (IsSameSelection) AddPlayerElixir(MaxColor - PlayerRight());
    }

    /// <summary>Leaves only the found slots filled.</summary>
    public void ResetSelectingData()
    {
        _Data.selectingElixirs = [.. Slots.Select(slot => IsFound(slot) ? _Data.result[slot] : Empty)];
        Save();
    }

    public void GenerateStartResult()
    {
        _Data.result = [.. Slots];
        _Data.result.KShuffle();
        Save();
    }

    public bool CheckSameSelection(IReadOnlyList<int> playerChoose) => _Data.playerTried.Exists(tried => tried.SequenceEqual(playerChoose));

    /// <summary>Settles the recipe for a guess, and marks the slots that the guess has right.</summary>
    public void UpdateCurrentStageCollect(IReadOnlyList<int> playerChoose, bool isTutorial)
    {
        if (!isTutorial) AdaptRecipe(playerChoose);
        var before = _Data.playerChooseRight;
        foreach (var slot in Slots.Where(slot => playerChoose[slot] == _Data.result[slot]))
            _Data.playerChooseRight = _Data.playerChooseRight.SetBit(slot, true);
        _Data.countNotFound = _Data.playerChooseRight == before ? _Data.countNotFound + 1 : 0;
        _Data.playerTried.Add([.. playerChoose]);
    }

    /// <summary>A guess that fits all hints becomes the recipe. Any other gets as little right as possible.</summary>
    public void TrySetResultSameAsPlayerChoose(IReadOnlyList<int> playerChoose)
    {
        var candidates = ShuffledCandidates();
        _Data.result = candidates.Find(recipe => recipe.SequenceEqual(playerChoose)) ?? FarthestFrom(playerChoose, candidates);
    }

    /// <summary>Chooses a recipe in which the guess has at most so many slots right, the found ones included.</summary>
    /// <param name="playerChoose">The guess.</param>
    /// <param name="avaliableValue">The most slots that may be right.</param>
    /// <param name="isMustHaveNew">After a run of bad luck: the guess finds as few new slots as possible, but at least one.</param>
    public void TrySetResultDifferenceWithPlayerChoose(IReadOnlyList<int> playerChoose, int avaliableValue, bool isMustHaveNew)
    {
        var candidates = ShuffledCandidates();
        var found = PlayerRight();
        var withNew = isMustHaveNew ? candidates.FindAll(recipe => CheckChooseRight(playerChoose, recipe) > found) : [];
        _Data.result = withNew.Count > 0
            ? FarthestFrom(playerChoose, withNew)
            : candidates.Find(recipe => CheckChooseRight(playerChoose, recipe) <= avaliableValue) ?? FarthestFrom(playerChoose, candidates);
    }

    /// <summary>Adds to <paramref name="result"/> every recipe that begins with <paramref name="current"/> and fits all hints.</summary>
    public void Backtrack(List<int> current, bool[] used, List<List<int>> result)
    {
        if (current.Count == MaxColor)
        {
            result.Add([.. current]);
            return;
        }
        foreach (var color in RemainValue(current.Count))
        {
            if (used[color]) continue;
            used[color] = true;
            current.Add(color);
            Backtrack(current, used, result);
            current.RemoveAt(current.Count - 1);
            used[color] = false;
        }
    }

    /// <summary>The colours that the hints still allow in a slot.</summary>
    public IEnumerable<int> RemainValue(int index) =>
        IsFound(index) ? [_Data.result[index]] : Slots.Where(color => !_Data.playerTried.Exists(tried => tried[index] == color));

    /// <summary>The number of slots in which a guess and a recipe agree.</summary>
    public int CheckChooseRight(IReadOnlyList<int> playerChoose, IReadOnlyList<int> result) =>
        Slots.Count(slot => playerChoose[slot] == result[slot]);

    /// <summary>The number of found slots.</summary>
    public int PlayerRight() => Slots.Count(IsFound);

    private bool IsFound(int slot) => _Data.playerChooseRight.GetBit(slot);

    private void AdaptRecipe(IReadOnlyList<int> guess)
    {
        var tries = PlayerTried.Count;
        if (tries >= _Data.maxTry - 1) TrySetResultSameAsPlayerChoose(guess);
        else if (tries < _Data.targetTry)
            TrySetResultDifferenceWithPlayerChoose(guess, MaxColor - _Data.targetTry - PlayerRight(), _Data.countNotFound > 1);
    }

    /// <summary>Never empty: the present recipe is always among them.</summary>
    private List<List<int>> ShuffledCandidates()
    {
        List<List<int>> candidates = [];
        Backtrack([], new bool[MaxColor], candidates);
        candidates.KShuffle();
        return candidates;
    }

    private List<int> FarthestFrom(IReadOnlyList<int> guess, List<List<int>> candidates) =>
        candidates.MinBy(recipe => CheckChooseRight(guess, recipe))!;
}
