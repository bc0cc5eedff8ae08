using Pexa.GameServer;

namespace LiveOps.Data;

// The saved game's copy on the game server: imported at the start when it is ahead, uploaded after every save.
public sealed partial class DataManager
{
    /// <summary>False keeps the game on this machine although there is a server.</summary>
    public bool m_enableCloudSave = true;

    private CloudSync? m_cloudSync;

    /// <summary>False as long as the settings name no server.</summary>
    public bool IsCloudSaveOn => m_enableCloudSave && GameClientApi.HasServer;

    /// <summary>Uploads the profile as soon as the server may be asked again. Uploads begin with the download at the start.</summary>
    public void UploadProfile() => m_cloudSync?.RequestUpload();

    /// <summary>
    /// Replaces the local game with the cloud copy if that is ahead. It runs once, before purchases are granted, and waits
    /// no longer than one fetch may take: a later answer is not imported into a running game.
    /// </summary>
    public async Task DownloadThenImportProfile()
    {
        if (!IsCloudSaveOn || m_cloudSync != null) return;
        m_cloudSync = new();
        Scenes.Kept.Add(new SceneObject("Cloud save") { m_cloudSync });

        var isKnown = GameServer.Instance.UserId.Length > 0;
        var limit = isKnown ? GameClientApi.ShortTimeout : GameServer.AttributionWait + GameClientApi.UsualTimeout;
        var fetch = m_cloudSync.FetchAsync();
        if (!await Frames.UntilOrTimeout(() => fetch.IsCompleted, limit)) return;
        await fetch;
        if (m_cloudSync.TakeCopyIfAhead() is not { } cloud) return;

        var purchases = new LocalPurchases(PlayerData);
        m_dataCollection.Import(cloud.GameDatas);
        purchases.CarryInto(PlayerData);
        PlayerData.userId = GameServer.Instance.UserId;
    }

    /// <summary>The higher level wins, and on one level the longer playing time. A tie keeps the local game.</summary>
    internal bool IsBehind(CloudData cloud) =>
        cloud.Level != PlayerData.level ? cloud.Level > PlayerData.level : m_dataCollection.session.ActiveTime < cloud.ActiveTime;

    protected override void OnSaved()
    {
        m_saveThisFrame = false;
        UploadProfile();
    }
}
