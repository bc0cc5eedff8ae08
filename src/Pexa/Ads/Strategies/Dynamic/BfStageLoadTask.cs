namespace Pexa.Advertisement.Max;

/// <summary>
/// One run over the floors of a stage: prices a free unit for each floor in turn and loads it, until one fills. It calls
/// exactly one of its two callbacks, once. All its waits are in real time.
/// </summary>
public sealed class BfStageLoadTask(AdUnitDynamic[] adUnits, double basePrice, BfDynamicStageConfig stageConfig)
{
    private const int LoadTimeoutMilliseconds = 60000;

    private readonly List<AdUnitDynamic> _adUnits = [.. adUnits];
    private Queue<BfDynamicFloorConfig> _floorQueue = [];
    private AdUnitDynamic? _loadingAdUnit;
    private Action<AdInfo>? _onLoadComplete;
    private Action? _onFailure;
    private bool _isStopped;
    private int _adUnitIndex, _refreshCount;

    public int DebugRefreshCount => _refreshCount;
    public int DebugRemainingFloors => _floorQueue.Count;
    public string DebugLoadingId => _loadingAdUnit?.Identifier ?? "None";

    public void StartLoad(Action<AdInfo>? onLoadComplete, Action? onFailure)
    {
        _onLoadComplete = onLoadComplete;
        _onFailure = onFailure;
        _floorQueue = new(stageConfig.Floors ?? []);
        _isStopped = false;
        _adUnitIndex = _adUnits.Count == 0 ? 0 : new RandomSource(Dice.NewSeed()).Range(0, _adUnits.Count);
        Log($"Start. BasePrice={basePrice:F2}, Floors={_floorQueue.Count}");
        RunAsync().Forget(nameof(BfStageLoadTask));
    }

    /// <summary>The run ends after its present wait or load.</summary>
    public void StopLoad()
    {
        Log("StopLoad called.");
        _isStopped = true;
    }

    private async Task RunAsync()
    {
        do
        {
            if (await WalkAsync()) return;
        }
        while (!_isStopped && await RefreshAsync());
        Log("All floors exhausted or stopped. Result=false");
        InvokeLoadFailure();
    }

    /// <summary>True when a floor filled and the run was not stopped.</summary>
    private async Task<bool> WalkAsync()
    {
        while (!_isStopped && _floorQueue.TryDequeue(out var floor))
        {
            LogSilly($"Waiting {floor.WaitingTime}s before floor={floor.FloorLevel}");
            await Wait(floor.WaitingTime);
            if (_isStopped) break;
            var price = BfDynamicExtension.GetBfPrice((float)basePrice, stageConfig.PriceConfig, floor.FloorLevel);
            Log($"Floor={floor.FloorLevel}, Price={price:F2}");
            if (GetNextAdUnit() is not { } unit)
            {
                LogWarning("No available ad unit. Stopping.");
                break;
            }
            var isFilled = float.IsFinite(price) && await LoadAsync(unit, price, floor.FloorLevel);
            if (_isStopped) break;
            if (isFilled)
            {
                Log($"Floor={floor.FloorLevel} succeeded. Price={price:F2}");
                return true;
            }
            LogSilly($"Floor={floor.FloorLevel} failed. Trying next.");
        }
        return false;
    }

    /// <summary>A load that takes too long counts as failed. It is not withdrawn, and still reports its success if it fills.</summary>
    private async Task<bool> LoadAsync(AdUnitDynamic unit, float price, int level)
    {
        bool? isFilled = null;
        _loadingAdUnit = unit;
        unit.SetDynamicPrice(price);
        IAdMediation.TrySet(() => unit.SetAutoRetry(false), LogWarning);
        unit.Load(OnLoaded, _ => isFilled = false);
        var deadline = Time.RealNow + LoadTimeoutMilliseconds / 1000.0;
        await Frames.Until(() => isFilled != null || Time.RealNow >= deadline);
        if (isFilled == null) LogWarning($"Floor={level} load timeout ({LoadTimeoutMilliseconds}ms). Treating as failed.");
        _loadingAdUnit = null;
        return isFilled == true;

        void OnLoaded(AdInfo adInfo)
        {
            InvokeLoadSuccess(adInfo);
            isFilled = true;
        }
    }

    /// <summary>Waits and fills the queue again. False when there is to be no further walk.</summary>
    private async Task<bool> RefreshAsync()
    {
        var refresh = stageConfig.RefreshConfig;
        if (!refresh.RefreshEnable || _refreshCount >= refresh.RefreshCount)
        {
            Log($"All floors exhausted. Refresh disabled or limit reached (refreshCount={_refreshCount}). Result=false");
            return false;
        }
        _refreshCount++;
        Log($"Circle ended. Auto-refresh #{_refreshCount}/{refresh.RefreshCount} in {refresh.RefreshInterval}s");
        await Wait(refresh.RefreshInterval);
        if (_isStopped) return false;
        _floorQueue = new(stageConfig.Floors ?? []);
        if (_floorQueue.Count > 0) Log($"Refresh #{_refreshCount}: restarting with {_floorQueue.Count} floors");
        else LogWarning("Floors is empty after refresh. Stopping.");
        return _floorQueue.Count > 0;
    }

    /// <summary>Takes the units in turn; null when all are busy or hold an ad.</summary>
    private AdUnitDynamic? GetNextAdUnit()
    {
        for (var tries = 0; tries < _adUnits.Count; tries++)
            if (_adUnits[_adUnitIndex++ % _adUnits.Count] is { IsReady: false, IsLoading: false, IsAwaited: false } unit) return unit;
        return null;
    }

    private void InvokeLoadSuccess(AdInfo adInfo)
    {
        _onFailure = null;
        Once.Take(ref _onLoadComplete)?.Invoke(adInfo);
    }

    private void InvokeLoadFailure()
    {
        _onLoadComplete = null;
        Once.Take(ref _onFailure)?.Invoke();
    }

    private static Task Wait(float seconds) => Frames.RealSeconds(seconds > 0 ? seconds : 0);

    private static void Log(string message) => BfDynamicDebugLog.Log("[StageLoad] " + message);
    private static void LogWarning(string message) => BfDynamicDebugLog.LogWarning("[StageLoad] " + message);
    private static void LogSilly(string message) => BfDynamicDebugLog.LogSilly("[StageLoad] " + message);
}
