namespace LiveOps.Data;

// Claiming and buying steps.
public sealed partial class EndlessSaleModel
{
    /// <summary>False while the sale is closed, completed, or frozen by the weekly limit of purchases.</summary>
    private bool IsStepOnOffer => IsActivated && data.step.endAt >= 1;

    private bool IsBelowBuyLimit => Schedule.buyLimitPerWeek < 1 || data.buyInWeek < Schedule.buyLimitPerWeek;

    /// <summary>Grants the current step when it is free, and saves. Null when there is nothing to claim.</summary>
    public RewardConfig[]? ClaimFreeStep()
    {
        if (!IsStepOnOffer || IsCurrentStepPaid) return null;
        return DataManager.Instance.Transact(() =>
        {
            var granted = ConsumeCurrentStep();
            AdvanceStep(Now);
            return granted;
        });
    }

    /// <summary>The first step from the current one on that sells this product and is not consumed; -1 when there is none.</summary>
    public int FindStepIndex(string? iapId)
    {
        if (string.IsNullOrEmpty(iapId)) return -1;
        for (var i = Math.Max(data.stepIndex, 0); i < TotalSteps; i++)
            if (Steps[i].iap_id == iapId && !IsStepConsumed(i)) return i;
        return -1;
    }

    public bool CanBuyStep(int index) => IsStepOnOffer && !IsStepConsumed(index) && IsPaidStep(GetStep(index)) && IsBelowBuyLimit;

    public bool IsStepPurchasable(string iapId) => CanBuyStep(FindStepIndex(iapId));

    public string ResolveStepIapId(string productId) =>
        Steps.FirstOrDefault(step => IsPaidStep(step) && (productId == step.iap_id || productId == "sk_" + step.iap_id))?.iap_id
        ?? productId;

    public RewardConfig[]? OnStepPurchased(string iapId)
    {
        var bought = FindBoughtStep(iapId);
        if (bought < 0) return null;

        var now = Now;
        data.totalBuy++;
        data.buyInWeek++;
        data.lastBuyAt = now;

        var granted = new List<RewardConfig>();
        for (var i = data.stepIndex; i <= bought; i++)
        {
            if (IsEmptyStep(GetStep(i)) || data.consumedSteps.Contains(i)) continue;
            data.stepIndex = i;
            granted.AddRange(ConsumeCurrentStep() ?? []);
        }

        data.stepIndex = bought;
        TrackEvent(PLACEMENT_BUY, StepNumber);
        AdvanceStep(now);
        return granted.Count > 0 ? [.. granted] : null;
    }

    public void AdvanceStep(int now)
    {
        data.stepIndex++;
        SkipEmptySteps();
        if (CurrentStep == null) TrackEvent(PLACEMENT_COMPLETED, data.buyInWeek);
        OfferStep(now);
        NotifyChanged();
    }

    /// <summary>Starts the present step's clock, unless the ladder is completed or the week's purchases are used up.</summary>
    private void OfferStep(int now)
    {
        if (CurrentStep != null && IsBelowBuyLimit) StartStepClock(now);
        else ClearStepClock();
    }

    /// <summary>The step that a payment for this product counts for; -1, with a warning, when the ladder has none.</summary>
    private int FindBoughtStep(string iapId)
    {
        if (!data.running)
        {
            Log.Warning("[EndlessSale] Bought '" + iapId + "' while the weekly window was closed.");
            return -1;
        }

        if (FindStepIndex(iapId) is >= 0 and var index) return index;
        if (IsCurrentStepPaid)
        {
            Log.Warning($"[EndlessSale] Bought '{iapId}' but no step ahead gates on it — advancing from the offered step {StepNumber}.");
            return data.stepIndex;
        }

        Log.Warning($"[EndlessSale] Bought '{iapId}' but no step ahead gates on it and step {StepNumber} is not a paid gate"
            + " — ladder left untouched.");
        return -1;
    }

    /// <summary>Grants and reports the current step's own rows; null when it has none.</summary>
    private RewardConfig[]? ConsumeCurrentStep()
    {
        var step = CurrentStep;
        var rows = GetStepRewards(data.stepIndex);
        var granted = rows == null ? null : m_rewardModel.ClaimRewards("endless_sale", group_placement: Constant.PLACEMENT_GROUP_IAP, rows);
        if (!data.consumedSteps.Contains(data.stepIndex)) data.consumedSteps.Add(data.stepIndex);
        if (!IsPaidStep(step)) TrackIapClaim(step);
        TrackRewards(granted, step);
        return granted;
    }
}
