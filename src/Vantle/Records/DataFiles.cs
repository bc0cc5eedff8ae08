namespace Vantle;

/// <summary>Paths for names that come from outside.</summary>
public static class DataFiles
{
    /// <summary>The file's path in the data folder. Throws for a name that could lead out of it.</summary>
    public static string PathOf(string fileName)
    {
        if (fileName == ".." || fileName.AsSpan().ContainsAny('/', '\\', ':'))
            throw new ArgumentException("Not a plain file name: " + fileName);
        Directory.CreateDirectory(Files.DataFolder);
        return Path.Combine(Files.DataFolder, fileName);
    }
}
