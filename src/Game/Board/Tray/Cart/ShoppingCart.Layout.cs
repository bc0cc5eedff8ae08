using static Runtime.Gameplay.TrayArt;

namespace Runtime.Gameplay;

public sealed partial class ShoppingCart
{
    private const string m_openAnimation = "Fridge/Action_01", m_openFillInAnimation = "Fridge/Action_02";
    private const string m_openFillOutAnimation = "Fridge/Action_03", m_closeAnimation = "Fridge/Action_04";
    // Food flies and rests at orders 30 to 35 of this layer.
    private const int BehindFood = 12, BeforeFood = 40;
    // Pixels of the stall. The food stands in one row, which closes up when it would be longer than the stall is wide.
    private const float Height = 140, Frame = 84, FoodWidth = 98, FoodStep = 94, LongestRow = 950, FoodRight = 17, FoodUp = 22;
    private const int FewestPlaces = 3;
    /// <summary>The cart's parent is this large, so that its slide begins outside the stall.</summary>
    private const float Reach = 4;
    private const float ItemScale = .5f;

    private static readonly BoardEffect s_poofReceiveEffect = BoardEffects.Landing, s_poofOutputEffect = BoardEffects.Farewell;

    private static readonly AnimationClip[] s_clips =
    [
        new AnimationClip(m_openAnimation).X((0, 0), (.1f, -.35f), (.25f, .12f), (.4f, 0)).Angle((0, 0), (.1f, 2), (.25f, -1), (.4f, 0)),
        new AnimationClip(m_openFillInAnimation).Y((0, 0), (.1f, -.16f), (.3f, 0)).ScaleY((0, 1), (.1f, .93f), (.3f, 1)),
        new AnimationClip(m_openFillOutAnimation).Y((0, 0), (.2f, 0), (.35f, .5f), (.5f, 0), (.58f, .12f), (.66f, 0)),
        new AnimationClip(m_closeAnimation).Angle((0, 0), (.15f, 4), (.5f, 2)),
    ];

    private Animator m_animation = null!;
    private Transform _visualGroup = null!;
    private SceneObject _holeParent = null!;
    private SpriteRenderer[] _body = [];
    /// <summary>Swallows taps, which would otherwise pick food that passes behind the cart.</summary>
    private BoxCollider _shield = null!;
    private float _places, _parkingEdge;

    /// <summary>The height in the stall's picture down to which the cart reaches; 0 while it is away.</summary>
    public float LowerEdge => Owner.ActiveSelf ? _parkingEdge + Height : 0;

    /// <summary>The cart comes with a parent, which marks its parking place.</summary>
    public static ShoppingCart Build()
    {
        var back = Sliced("trolley-back", 0, Height, BehindFood, Constant.SORTING_LAYER_UI);
        var front = Sliced("trolley-front", 0, Height, BeforeFood, Constant.SORTING_LAYER_UI);
        var cart = new ShoppingCart { m_animation = new() { Clips = [.. s_clips] }, _holeParent = new("Holes"), _body = [back, front] };
        var group = new SceneObject("Body") { new SceneObject("Figure") { cart.m_animation, back.Owner, cart._holeParent, front.Owner } };
        cart._shield = back.Owner.Add(new BoxCollider());
        cart._visualGroup = group.Transform;
        var root = new SceneObject("Shopping cart") { cart, new SceneObject("Size") { group }.At(Vector3.Zero, 1 / Reach) }.Off();
        new SceneObject("Parking place") { root }.At(Vector3.Zero, Reach);
        return cart;
    }

    /// <summary>Parks right below this height of the stall's picture.</summary>
    public void ParkBelow(float edge)
    {
        _parkingEdge = edge;
        Owner.Parent!.Transform.LocalPosition = Place(540, edge + Height / 2);
    }

    private Hole AddHole()
    {
        var hole = new Hole();
        hole.SetTargetItemLocalScale(new(ItemScale));
        _holeParent.Add(new SceneObject("Hole " + _holes.Count) { hole }.At(Vector3.Zero, FoodWidth / GoodsItem.NaturalWidth / ItemScale));
        hole.RegisterOnChange(isLinking => OnAnyChildHoleChange(hole, isLinking));
        _holes.Add(hole);
        SetLength(_places);
        return hole;
    }

    private void Lengthen(int places)
    {
        if (places > _places) Tween.To(() => _places, SetLength, places, .25f).SetEase(Ease.OutBack).SetTarget(Owner);
    }

    private void SetLength(float places)
    {
        _places = MathF.Max(FewestPlaces, places);
        var step = MathF.Min(FoodStep, LongestRow / _places);
        _shield.Size = new Vector2(Frame + step * _places, Height) / 100;
        foreach (var picture in _body) picture.Size = _shield.Size;
        for (var i = 0; i < _holes.Count; i++)
            _holes[i].Transform.LocalPosition = ArtScale.Stall.Point(Vector2.Zero, FoodRight + (i - (_places - 1) / 2) * step, -FoodUp);
    }
}
