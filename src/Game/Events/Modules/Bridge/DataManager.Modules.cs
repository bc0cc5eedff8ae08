/*
 * Offers level difficulty and level wins to the live-ops modules: it registers this object as
 * their level service, and passes each LevelWonEvent on to the callbacks they have added.
 */
using Orlex;
using Orlexia.Shared;
using Runtime.Manager;

namespace LiveOps.Data;

// The level data that live-ops modules may ask for.
public sealed partial class DataManager : ILevelPersistentDataService
{
    private Action<int>? m_onLevelWinCallback;

    private void RegisterModuleServices()
    {
        ServiceRegistry.Register<ILevelPersistentDataService>(this);
        ServiceRegistry.Register<IMagicCauldronOperationConfigProvider>(RemoteConfig);
        ServiceRegistry.Register<ISpriteProviderService>(AssetsCollection.Instance);
    }

    public LevelDifficultType GetLevelDifficultType(int level) =>
        LevelManager.Instance.GetLevelDifficultType(DataLevelOf(level)).ToLowerInvariant().ToOrlexDiff();

    public void RegisterOnLevelWin(Action<int> callback)
    {
        // A null delegate means no callbacks yet, so one subscription serves them all. Testing
        // after the addition would never subscribe.
        if (m_onLevelWinCallback == null) EventDispatcher.AddListener<LevelWonEvent>(OnLevelWon);
        m_onLevelWinCallback += callback;
    }

    public void UnRegisterOnLevelWin(Action<int> callback)
    {
        m_onLevelWinCallback -= callback;
        // Removing the last callback turns the delegate null, which ends the subscription.
        if (m_onLevelWinCallback == null) EventDispatcher.RemoveListener<LevelWonEvent>(OnLevelWon);
    }

    /// <summary>The player's level is still the one that was won.</summary>
    private void OnLevelWon(LevelWonEvent e) => m_onLevelWinCallback.InvokeEach(PlayerData.level);
}
