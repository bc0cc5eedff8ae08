namespace Pexa;

/// <summary>The account that a player has signed in with.</summary>
public sealed record AppleSignInData(string UserId, string Email, string FullName)
{
    public override string ToString() => $"UserId={UserId}, Email={Email}, FullName={FullName}";
}
