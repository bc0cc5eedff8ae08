namespace Pexa;

/// <summary>How grave it is when a validator fails.</summary>
public enum EValidatorLevel { None, Warning, Error }

/// <summary>A check of the SDK's set-up. The debug canvas finds and shows every class that implements it.</summary>
public interface IValidator
{
    EValidatorLevel Level { get; }
    string Name { get; }
    bool IsValid { get; }
}

/// <summary>A check that is named after a type.</summary>
public interface IValidatorT<T> : IValidator
{
    string IValidator.Name => typeof(T).Name;
}

/// <summary>Checks that a global service is registered.</summary>
public interface IValidatorService<T> : IValidatorT<T> where T : class
{
    bool IValidator.IsValid => IGlobalService<T>.Exist;
}
