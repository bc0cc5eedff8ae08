namespace Vantle.UI;

/// <summary>A scroll view that hands a drag across its own axis to the views around it, as every view of the engine does.</summary>
public class ScrollRectEx : ScrollView;
