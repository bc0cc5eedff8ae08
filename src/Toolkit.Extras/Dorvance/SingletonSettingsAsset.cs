namespace Dorvance.Common;

/// <summary>A settings object of which there is one, registered among the assets under its type's name.</summary>
public abstract class SingletonSettingsAsset<T> where T : SingletonSettingsAsset<T>
{
    private static T? instance;

    /// <summary>Null when no such asset is registered.</summary>
    public static T? Instance
    {
        get
        {
            var loaded = Assets.Load<T>(typeof(T).Name);
            if (loaded == instance) return instance;
            instance = loaded;
            instance?.OnInitialize();
            return instance;
        }
    }

    /// <summary>Called once, when the asset is first asked for.</summary>
    protected virtual void OnInitialize() { }
}
