namespace Vantle.Service;

/// <summary>What went wrong with the store's rating dialog.</summary>
public enum ReviewErrorCode { NoError, ErrorRequestingFlow, ErrorLaunchingFlow, StoreNotFound }
