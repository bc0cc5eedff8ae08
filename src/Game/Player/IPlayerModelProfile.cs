namespace LiveOps.Data;

/// <summary>How the player looks to others.</summary>
public interface IPlayerModelProfile
{
    string UserId { get; }
    string UserName { get; }
    int Avatar { get; }
    int AvatarFrame { get; }
}
