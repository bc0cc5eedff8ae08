namespace Pexa;

/// <summary>Signing in with an Apple account. This platform lacks the service: a stored account can only be read and signed out.</summary>
public static class AppleSignIn
{
    private const string Unavailable = "Apple Sign-In is only available on Apple platforms";
    private const string UserIdKey = "Pexa_AppleSignIn_UserId";
    private const string EmailKey = "Pexa_AppleSignIn_Email";
    private const string FullNameKey = "Pexa_AppleSignIn_FullName";

    private static readonly PerRun<Action<AppleSignInData>?> s_onSuccess = new();
    private static readonly PerRun<Action<string>?> s_onError = new(), s_onCredentialsRevoked = new();
    private static readonly PerRun<Action?> s_onSignOut = new();

    public static bool IsAppleSignInAvailable => false;
    public static bool IsSignedIn => StoredAppleId.Length > 0;
    public static string StoredAppleId => Preferences.GetText(UserIdKey);
    public static string StoredAppleEmail => Preferences.GetText(EmailKey);
    public static string StoredAppleFullName => Preferences.GetText(FullNameKey);

    // Each replaces the callback that was set before.
    public static void SetOnAppleSignInSuccess(Action<AppleSignInData>? callback) => s_onSuccess.Value = callback;
    public static void SetOnAppleSignInError(Action<string>? callback) => s_onError.Value = callback;
    public static void SetOnAppleSignOut(Action? callback) => s_onSignOut.Value = callback;
    public static void SetOnCredentialsRevoked(Action<string>? callback) => s_onCredentialsRevoked.Value = callback;

    public static void SignInWithApple() => s_onError.Value?.Invoke(Unavailable);

    public static void GetCredentialState(string userId, Action<string>? onSuccess, Action<string>? onError) =>
        onError?.Invoke(Unavailable);

    /// <summary>Does nothing when nobody is signed in.</summary>
    public static void SignOut()
    {
        if (!IsSignedIn) return;
        Preferences.Delete(UserIdKey);
        Preferences.Delete(EmailKey);
        Preferences.Delete(FullNameKey);
        Preferences.Save();
        s_onSignOut.Value?.Invoke();
    }
}

/// <summary>The account that a player has signed in with.</summary>
public sealed record AppleSignInData(string UserId, string Email, string FullName)
{
    public override string ToString() => $"UserId={UserId}, Email={Email}, FullName={FullName}";
}
