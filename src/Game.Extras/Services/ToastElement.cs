namespace Runtime.Manager.Toast;

/// <summary>One text that its owner places and hides again. Messages for the whole screen go through the messages manager.</summary>
public sealed class Toast : Component, INeedsRect
{
    private readonly Label _displayText = Ui.Text("", 48, TextStyle.Gold).Fill(24);

    public static Toast Build(float width = 760, float height = 130)
    {
        var toast = new Toast();
        Ui.Box("Toast", width, height).Off()
            .With([toast, new CanvasGroup { BlocksPointer = false }, new Image("pill"), toast._displayText]);
        return toast;
    }

    /// <summary>Shows the text at a place, above everything else there.</summary>
    public void Init(string toastContent, Transform positionTransform)
    {
        Get<CanvasGroup>()?.Alpha = 1;
        Owner.SetParent(positionTransform.Owner);
        Transform.Position = positionTransform.Position;
        Transform.LocalScale = Vector3.One;
        Owner.SetActive(true);
        Owner.SetAsLastSibling();
        _displayText.Text = toastContent;
    }

    public void Finishing() => Owner.SetActive(false);
}
