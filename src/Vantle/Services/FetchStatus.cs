namespace Vantle.Service;

/// <summary>How a request for remote values ended.</summary>
public enum FetchStatus { Success, Pending, Throttled, Invalid, Error }
