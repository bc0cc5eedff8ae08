namespace Pexa.GameServer;

/// <summary>How much a team plays.</summary>
public enum ActivityLevel { Low, Medium, High }
