/// <summary>Saves what the window shows among the user's downloads, at left shift and S.</summary>
public sealed class ScreenshotCapture : Component
{
    public string screenshotFileName = "gameplay_screenshot.png";
    public string customFolderName = Application.ProductName;

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.S) && Input.IsHeld(Key.LeftShift) && TextField.Focused == null) CaptureScreenshot();
    }

    public void CaptureScreenshot()
    {
        var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "Downloads", customFolderName);
        var path = GetUniqueFilePath(folder, screenshotFileName);
        using var picture = Photo.OfScreen();
        picture.Save(path);
        Log.Info("Screenshot saved to: " + path);
    }

    /// <summary>The path for this name, with a number in it when the name is taken.</summary>
    public static string GetUniqueFilePath(string folderPath, string fileName) => Files.FreeName(Path.Combine(folderPath, fileName));
}
