namespace tovik_sdk.Runtime.SystemDesign;

/// <summary>A settings object that is registered among the assets under its type's name.</summary>
public abstract class SingletonSO<T> where T : SingletonSO<T>
{
    /// <summary>Null, with a logged error, when no such asset is registered.</summary>
    public static T? Instance
    {
        get
        {
            var instance = Assets.Load<T>(typeof(T).Name);
            if (instance == null) Log.Error($"No instance of {typeof(T).Name} found in the project");
            return instance;
        }
    }
}
