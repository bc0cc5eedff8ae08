namespace LiveOps;

/// <summary>One cell of the avatar picker: the picture, a tick when it is in use, and a light when it is chosen.</summary>
public class AvatarSelection : Component, INeedsRect
{
    public const float Side = 204;

    private readonly Image m_img = Ui.Icon(160).At(0, 7);
    private readonly Image m_imgActivated = Ui.Picture("tick-round", 70).Right(-6).Bottom(-2);
    private readonly JustToggle m_togSelect = new();
    private Action? m_onSelect;

    public Image Img => m_img;
    public int Id { get; protected set; }
    public bool IsSelected { get => m_togSelect.IsOn; set => m_togSelect.IsOn = value; }

    /// <param name="group">Lets only one of its cells be chosen.</param>
    public static AvatarSelection Build(ToggleGroup group)
    {
        var cell = new AvatarSelection();
        cell.Lay(group);
        return cell;
    }

    /// <param name="pId">The avatar's number.</param>
    /// <param name="isActivated">Whether it is in use; such a cell also starts as the chosen one.</param>
    /// <param name="pOnSelected">Called whenever the cell goes on or off.</param>
    public virtual void Init(int pId, bool isActivated, Action? pOnSelected)
    {
        m_img.Sprite = AssetsCollection.Instance.GetAvatar(pId);
        Bind(pId, isActivated, pOnSelected);
    }

    protected override void OnCreated() => m_togSelect.Changed += _ => m_onSelect?.Invoke();

    protected void Bind(int id, bool isActivated, Action? onSelected)
    {
        Id = id;
        m_imgActivated.SetActive(isActivated);
        IsSelected = isActivated;
        m_onSelect = onSelected;
    }

    protected SceneObject Lay(ToggleGroup group)
    {
        var glow = Ui.Picture("btn-glow", Side + 44, Side + 40).Owner;
        var lit = Card(CardColor.Amber);
        m_togSelect.Group = group;
        m_togSelect.contentsActive = [glow, lit];
        return Ui.Box("Cell", Side, Side).Off().With([this, m_togSelect, glow, Card(CardColor.Blue), lit, m_img, m_imgActivated]);

        static SceneObject Card(CardColor color) =>
            Ui.Box(new Image { Sprite = Theme.CardSprite(color), PixelsPerUnitMultiplier = 1.5f }, Side, Side).Owner;
    }
}
