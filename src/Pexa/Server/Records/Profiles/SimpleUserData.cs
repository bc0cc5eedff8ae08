namespace Pexa.GameServer;

/// <summary>The cloud record of a game that adds no members.</summary>
public sealed class SimpleUserData : UserDataBase;
