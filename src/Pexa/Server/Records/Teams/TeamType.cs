namespace Pexa.GameServer;

/// <summary>Whether anybody may join a team, or must ask first.</summary>
public enum TeamType { Open, Closed }
