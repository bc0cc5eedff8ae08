/// <summary>Takes a picture of the board alone, whatever the window's size, and names it after the level.</summary>
public sealed class RuntimeScreenshotTaker : OnlyOne<RuntimeScreenshotTaker>
{
    /// <summary>Null is the scene's main camera.</summary>
    public Camera? myCamera;
    public int resolutionWidth = 1920, resolutionHeight = 1080, scale = 1;
    public Key screenshotKey = Key.K;
    /// <summary>Beside the saved game.</summary>
    public string folderName = "Screenshots";
    /// <summary>Leaves the camera's ground out.</summary>
    public bool isTransparent;

    public static RuntimeScreenshotTaker? Instance => Current;

    private string m_SavePath => Files.InData(folderName);

    protected override void OnFrame()
    {
        if (IsAccepted && Input.WentDown(screenshotKey) && TextField.Focused == null) TakeScreenshot();
    }

    /// <summary>A later picture of the same level takes the place of the first, whatever its size.</summary>
    public string GetScreenshotName(int width, int height) => Path.Combine(m_SavePath, $"{DataManager.Instance.DataCurrentLevel}.png");

    /// <summary>Screens without a board have no camera, and give no picture.</summary>
    public void TakeScreenshot()
    {
        if ((myCamera.IsAlive() ? myCamera : Camera.Main) is not { } camera) return;
        using var picture = Photo.Of(camera, resolutionWidth * scale, resolutionHeight * scale, isTransparent);
        CreateFolder();
        var path = GetScreenshotName(picture.Width, picture.Height);
        picture.Save(path);
        Log.Info("Screenshot taken and saved to: " + path);
    }

    private void CreateFolder()
    {
        if (Directory.Exists(m_SavePath)) return;
        Directory.CreateDirectory(m_SavePath);
        Log.Info("Created screenshot folder at: " + m_SavePath);
    }
}
