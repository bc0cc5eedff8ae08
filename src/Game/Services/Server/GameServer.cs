using Pexa;
using Pexa.GameServer;
using Vantle.Data.JObject;

namespace LiveOps;

/// <summary>The game's front to its server: it tells the SDK what a profile holds, and keeps the leaderboards.</summary>
public sealed partial class GameServer : GameServerBase<CloudData>
{
    private static readonly PerRun<GameServer?> m_Instance = new();

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static GameServer Instance => m_Instance.Value ?? Create();

    public SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;

    private static GameServer Create()
    {
        var server = new GameServer();
        Scenes.Kept.Add(new SceneObject(nameof(GameServer)) { server });
        return server;
    }

    protected override void OnCreated()
    {
        if (m_Instance.Value != null)
        {
            Owner.Destroy();
            return;
        }
        m_Instance.Value = this;
        base.OnCreated();
    }

    protected override CloudData GetLocalUserData() => new()
    {
        GameDatas = SaveDataCollection.GetData().ToDictionary(static entry => entry.Key, static entry => StoredForm(entry.Value)),
        LastActive = TimeHelper.GetNowTimestamp(true),
        ActiveTime = (int)MathF.Round(SaveDataCollection.session.ActiveTime),
        Version = RUtil.GetVersionInt(Application.Version),
    };

    protected override int GetCurrentLevel() => SaveDataCollection.player.Level;

    protected override PlayerInfo GetPlayerInfo() => new()
    {
        Name = SaveDataCollection.player.UserName,
        Country = WebRequestHelper.ipInfo.country,
        Avatar = SaveDataCollection.player.Avatar,
        Frame = SaveDataCollection.player.AvatarFrame,
    };

    protected override string? GetAdjustId() =>
        IGlobalService<IAdjustService>.Exist ? IGlobalService<IAdjustService>.Global?.GetAdid() : null;

    /// <summary>A record travels as it is stored, with its private saved fields and without its properties.</summary>
    private static object StoredForm(object record) => GeneralJson.Parse(((JObjectData)record).ToJson());
}
