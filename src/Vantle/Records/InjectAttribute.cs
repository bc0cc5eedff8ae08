namespace Vantle.Data.JObject;

/// <summary>A field of a model that its collection fills with the model or record of the field's type.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectAttribute : Attribute;
