/*
 * Answers database calls without storing or fetching anything; a callback runs inside the call
 * itself, before the method returns, and a null callback is skipped.
 */
namespace Vantle.Service;

/// <summary>The cloud database. No service stands behind it: every call reports failure at once.</summary>
public static class RFirebaseDatabase
{
    public static bool Initialized => false;
    public static void Init() { }
    /// <summary>
    /// Unlike the reads and writes, this never invokes its callback, so nothing may wait for it.
    /// </summary>
    public static void CheckOnline(Action pOnConnected) { }
    public static void GetData(object reference, Action<string, bool>? pOnFinished) => pOnFinished?.Invoke("", false);
    public static void SetData(object reference, string pUploadData, Action<bool>? pOnFinished) => pOnFinished?.Invoke(false);
    public static void GetDataWithRoutine(object reference, Action<string, bool>? pOnFinished) => pOnFinished?.Invoke("", false);
    public static void SetDataWithRoutine(object reference, string pUploadData, Action<bool>? pOnFinished) => pOnFinished?.Invoke(false);
    public static void RemoveData(object reference, Action<bool>? pOnFinished) => pOnFinished?.Invoke(false);
}
