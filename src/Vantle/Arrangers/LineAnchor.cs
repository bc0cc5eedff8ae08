namespace Vantle;

/// <summary>The place in a row or column that lies on the container's origin. The arrangers' own enumerations share its values.</summary>
public enum LineAnchor { First, Last, Middle }
