namespace Vantle.Service;

/// <summary>A location in the cloud database.</summary>
public sealed class RDatabaseReference;
