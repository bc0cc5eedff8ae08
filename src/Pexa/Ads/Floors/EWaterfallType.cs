namespace Pexa.Advertisement.Max;

/// <summary>The columns of the floor table, in their order. Each is a set of floors for one kind of players.</summary>
public enum EWaterfallType { None = 0, Default = 1, Default1 = 2, Wf1 = 10, Wf2, Wf3, Wf4, Wf5, Wf6 }
