namespace Runtime.Tool.Hash;

/// <summary>The algorithms of <see cref="HashService"/>.</summary>
public enum HashType { MD5, SHA_256, SHA_512 }
