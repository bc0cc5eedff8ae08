namespace Orlexia.Shared;

/// <summary>A reward view that puts a tag behind the amount of some kinds of rewards.</summary>
public sealed class GameRewardItemRenderWithTag : GameRewardItemRender
{
    public List<ERewardType> typeWithTag = [ERewardType.CardPack, ERewardType.InfiniteDuration];
    public SceneObject[] tags = [];

    public bool IsHaveTag(int type) => Enum.IsDefined((ERewardType)type) && typeWithTag.Contains((ERewardType)type);

    protected override void UpdateDisplay()
    {
        base.UpdateDisplay();
        if (tags.Length == 0) return;
        var amount = GetAmount();
        foreach (var tag in tags) tag.SetActive(IsHaveTag((int)CastedType) && amount.Length > 0);
        txtAmount.Text = amount;
        txtAmount.SetActive(true);
    }
}
