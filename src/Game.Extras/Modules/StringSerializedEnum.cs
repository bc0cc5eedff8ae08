namespace Orlexia.Shared;

/// <summary>A member of an enumeration that is stored by its name, so that members may be renumbered.</summary>
public sealed class StringSerializedEnum<TEnum> where TEnum : struct, Enum
{
    [Saved] private string serializedValue = "None";

    /// <summary>A name that no member has is logged and replaced by the smallest member.</summary>
    public TEnum Value
    {
        get
        {
            if (Enum.IsDefined(typeof(TEnum), serializedValue)) return Enum.Parse<TEnum>(serializedValue);
            Log.Error("Failed to get Enum TEnum : " + serializedValue);
            return Value = Enum.GetValues<TEnum>().Min();
        }
        set => serializedValue = value.ToString();
    }
}
