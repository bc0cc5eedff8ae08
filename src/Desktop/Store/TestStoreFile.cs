using Engine;

namespace Desktop.Store;

/// <summary>The test store's unconfirmed transactions. They have a file of their own, apart from the saved game.</summary>
public sealed class TestStoreFile
{
    private readonly string _path = Files.InData("test-store.json");
    private readonly Dictionary<string, string> _productsByTransaction;

    public TestStoreFile() => _productsByTransaction = Read();

    /// <summary>Product ids by transaction id.</summary>
    public IReadOnlyDictionary<string, string> Unconfirmed => _productsByTransaction;

    /// <summary>False when the file cannot be written; the transaction then does not exist.</summary>
    public bool TryAdd(string transactionId, string productId)
    {
        _productsByTransaction[transactionId] = productId;
        if (TryWrite()) return true;
        _productsByTransaction.Remove(transactionId);
        return false;
    }

    public void Remove(string transactionId)
    {
        if (_productsByTransaction.Remove(transactionId)) TryWrite();
    }

    private Dictionary<string, string> Read()
    {
        try
        {
            if (!File.Exists(_path)) return [];
            if (GeneralJson.TryRead<Dictionary<string, string?>>(File.ReadAllText(_path), out var stored))
                return stored.ToDictionary(static entry => entry.Key, static entry => entry.Value ?? "");

            var aside = Files.FreeName(_path + ".damaged");
            File.Move(_path, aside);
            Log.Error($"The test store's file is damaged. It was kept as {aside}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The test store's file cannot be read: " + error.Message);
        }
        return [];
    }

    private bool TryWrite()
    {
        try
        {
            Files.Replace(_path, GeneralJson.Write(_productsByTransaction));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The test store's file cannot be written: " + error.Message);
            return false;
        }
    }
}
