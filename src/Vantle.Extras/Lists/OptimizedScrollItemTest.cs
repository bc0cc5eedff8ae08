namespace Vantle.UI;

/// <summary>A sample row that shows its index, for trying a list out.</summary>
public sealed class OptimizedScrollItemTest : OptimizedScrollItem
{
    public Label mTxtIndex { get; set; } = null!;

    protected override void OnUpdateContent()
    {
        Name = m_index.ToString();
        mTxtIndex.Text = Name;
    }
}
