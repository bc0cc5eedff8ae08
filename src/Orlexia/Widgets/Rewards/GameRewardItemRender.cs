namespace Orlexia.Shared;

/// <summary>Shows one reward as an icon and an amount.</summary>
public class GameRewardItemRender : Component, IGameRewardDisplay, INeedsRect
{
    public Image imgIcon = null!;
    public Label txtAmount = null!;
    /// <summary>Keeps the picture that the template has.</summary>
    public bool isKeepImg;
    /// <summary>The holder of an avatar frame, if the template has one; it is hidden.</summary>
    public SceneObject? avfParent;
    /// <summary>Amounts up to this one show no text.</summary>
    public int valueHideUI;
    private Action<IGameRewardData>? _onDataChange;

    public IGameRewardData Data { get; private set; } = new GameRewardData();
    public Vector2 Size => imgIcon.Rect.Size;
    public ERewardType CastedType => Data.RewardType;

    /// <summary>Lays a view out as a square icon with its amount over the lower edge.</summary>
    public static T Build<T>(float size) where T : GameRewardItemRender, new()
    {
        var render = new T();
        Ui.Box("Reward", size, size).With([
            render,
            render.imgIcon = Ui.Icon(size),
            render.txtAmount = Ui.Text("", size * .36f, TextStyle.Counter).FillWidth(-size * .15f).Bottom(-size * .2f),
        ]);
        return render;
    }

    public virtual void SetData(IGameRewardData reward)
    {
        Data = reward;
        UpdateDisplay();
        _onDataChange?.Invoke(reward);
    }

    public virtual string GetAmount() => Data.ToAmountText();

    public void RegisterOnDataChange(Action<IGameRewardData> callback) => _onDataChange += callback;

    protected virtual void UpdateDisplay()
    {
        var amount = GetAmount();
        avfParent?.SetActive(false);
        if (!isKeepImg) imgIcon.Sprite = Data.ConvertToRewardItemSprite();
        imgIcon.SetActive(imgIcon.Sprite != null);
        txtAmount.SetActive(amount.Length > 0);
        txtAmount.Text = Data.RewardValue > valueHideUI ? amount : "";
    }
}
