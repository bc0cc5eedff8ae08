namespace Pexa.GameServer;

/// <summary>The two classes of team activity that a game shows.</summary>
public enum EServerTeamActivity { Medium, High }
