namespace Toolkit;

/// <summary>The colours of the cards that goods and rewards stand on.</summary>
public enum CardColor { Amber, Blue, Green, Night, Paper, Pink, Teal, Violet }
