namespace Pexa.Advertisement.Max;

/// <summary>Checks that there are ad units for a run in which remote values bring none.</summary>
public sealed class AdConfigMaxValidator : IValidatorT<AdConfigMaxValidator>
{
    public EValidatorLevel Level => EValidatorLevel.Error;
    public bool IsValid => AdConfigMax.Instance != null;
}
