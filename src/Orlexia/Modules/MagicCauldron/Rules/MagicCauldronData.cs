namespace Orlexia.MagicCauldron;

/// <summary>The Magic Cauldron's saved record. The names of its fields are the keys of the stored text.</summary>
public sealed class MagicCauldronData : EventData
{
    // Kept for the host's special offers; the module only clears them when a run starts.
    public bool seasonOfferActivated;
    public bool td1Shown;
    public bool td2Shown;
    public bool td3Shown;

    /// <summary>The pool collection of the current or last run; −1 before the first.</summary>
    public int poolCollectionID = -1;
    public int poolIdx;
    /// <summary>Runs started in collection 0.</summary>
    public int countPlayInitConfig;
    public bool isCompletedOnce;
    public bool isPlayedTutorial;
    /// <summary>The player has pressed Play since the activation.</summary>
    public bool isEventStarted;
    public bool isNeedConfirmNewEvent;
    /// <summary>The chest's rewards are still to be pointed out in this run.</summary>
    public bool isShowTooltipRw;
    /// <summary>From 0; the number of stages once the last one is paid.</summary>
    public int stageIdx;
    public int playerElixir = MagicCauldronDataHandler.NumElixirBase;
    /// <summary>Colours, and slots, of the stage.</summary>
    public int maxColor;
    /// <summary>For so many guesses the recipe keeps away from the player.</summary>
    public int targetTry;
    /// <summary>From this guess on, one that fits all hints wins.</summary>
    public int maxTry;
    /// <summary>The colour in each slot of the tray, or −1.</summary>
    public List<int> selectingElixirs = [];
    /// <summary>The hidden recipe.</summary>
    public List<int> result = [];
    /// <summary>The stage's guesses, the oldest first.</summary>
    public List<List<int>> playerTried = [];
    /// <summary>Bit k is set when slot k is found.</summary>
    public int playerChooseRight;
    /// <summary>Guesses in a row that found no new slot.</summary>
    public int countNotFound;
    public int numJoinEvent;

    /// <summary>False for a record that was readable but describes a stage that cannot be shown or solved.</summary>
    internal bool IsPlayable()
    {
        if (selectingElixirs == null || result == null || playerTried == null) return false;
        if (maxColor == 0) return !isActive && !isNConfirmedCompleted;
        if (maxColor is < 0 or > MagicCauldronPopup.MAX_ELIXIR_COUNT) return false;
        if (!IsOrderOfColors(result) || !playerTried.TrueForAll(IsOrderOfColors) || selectingElixirs.Count != maxColor) return false;

        var placed = selectingElixirs.FindAll(static color => color != -1);
        var isOpen = placed.Count < maxColor || playerChooseRight.IsAllBitOne(maxColor);
        return isOpen && placed.Intersect(result).Count() == placed.Count && Enumerable.Range(0, maxColor).All(AgreesWithGuesses);

        bool IsOrderOfColors(List<int>? order) => order != null && order.Order().SequenceEqual(Enumerable.Range(0, maxColor));

        bool AgreesWithGuesses(int slot) =>
            playerTried.Exists(guess => guess[slot] == result[slot]) == playerChooseRight.GetBit(slot)
            && (!playerChooseRight.GetBit(slot) || selectingElixirs[slot] == result[slot]);
    }
}
