namespace Dorvance.Common;

/// <summary>One instance of any class for the whole process, created at its first use.</summary>
public static class Singleton
{
    public static T Of<T>() where T : new() => Single<T>.Instance;

    private static class Single<T> where T : new()
    {
        public static readonly T Instance = new();
    }
}
