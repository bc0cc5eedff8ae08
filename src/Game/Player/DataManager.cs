using Runtime.Manager.Data;
using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>
/// The player's saved state for screens and the level flow. Screens change coins and boosters through here, so that every change is
/// reported with its reason; <see cref="PlayerModel"/> carries it out.
/// </summary>
public sealed partial class DataManager : JObjectDBManagerV2<SaveDataCollection>
{
    private static readonly PerRun<DataManager?> m_Instance = new();
    private static readonly PerRun<TransitionedData> m_Transitioned = new(() => new());

    private bool m_saveThisFrame;

    /// <summary>Created and loaded at first use. It outlives all scenes.</summary>
    public static DataManager Instance => m_Instance.Value ?? Create();

    /// <summary>What this launch remembers and never saves.</summary>
    public static TransitionedData Transitioned { get => m_Transitioned.Value; private set => m_Transitioned.Value = value; }

    public PlayerModel PlayerModel => m_dataCollection.player;
    public PlayerData PlayerData => m_dataCollection.player.data;
    public RewardModel RewardModel => m_dataCollection.reward;
    public MiscModel MiscModel => m_dataCollection.misc;
    public QuestsModel QuestsModel => m_dataCollection.quest;
    public QuestData QuestData => m_dataCollection.quest.data;
    public CompetitionModel CompetitionModel => m_dataCollection.competition;
    public CompetitionData CompetitionData => m_dataCollection.competition.data;
    public StoreModel Store => m_dataCollection.store;
    public BlitzModel BlitzModel => m_dataCollection.blitz;
    public EndlessSaleModel EndlessSaleModel => m_dataCollection.endlessSale;
    public DeliveryChampModel DeliveryChampModel => m_dataCollection.deliveryChamp;

    public RemoteConfigCollection RemoteConfig => DataConfigCollection.Instance.remote;
    /// <summary>How the game treats players like this one.</summary>
    public UserSegmentConfig UserSegmentConfig =>
        RemoteConfig.user_segment_config.value.GetUserSegmentConfig(PlayerData.currentUserSegmentGroupIndex);
    /// <summary>The settings of the player's segment; null for a player who is in none, so that usual values apply.</summary>
    public UserSegmentConfig? OwnSegment => PlayerModel.IsUserSegmented ? UserSegmentConfig : null;
    public Sprite CurrentGoldenItemSprite => AssetsCollection.Instance.GetCollectionItemIcon(QuestData.collection.itemIdx);

    // Developers' switches: items land at once, boxes close without praise.
    public bool FastPlayMode { get; set; }
    public bool NoJumpAnimation { get; set; }
    public bool NoCompliment { get; set; }
    /// <summary>The pause popup offers the level editor while the developers' tools are open.</summary>
    public bool EnabledMapEditor { get; set; }

    private static DataManager Create()
    {
        m_Instance.Value = new();
        Scenes.Kept.Add(new SceneObject("DataManager") { m_Instance.Value, new UI.SaveWarning() });
        m_Instance.Value.Init();
        return m_Instance.Value;
    }

    public override void Init()
    {
        if (Initialzied) return;
        Vantle.Service.RFirebaseRemote.ApplyLastRun(RemoteConfig);
        base.Init();
        EventDispatcher.AddListener<UserSegmentChangedEvent>(OnUserSegmentationChanged);
        LoadCampaignInfoAsync().Forget(nameof(DataManager));
        LoadAdValues();
        PartialInitPlayerData();
        RegisterModuleServices();
    }

    /// <summary>Saves at the end of this frame, so that what the player won or spent is safe before it is drawn.</summary>
    internal void SaveThisFrame() => m_saveThisFrame = true;

    protected override void OnLateFrame()
    {
        if (m_saveThisFrame) SaveNow();
        m_saveThisFrame = false;
    }
}
