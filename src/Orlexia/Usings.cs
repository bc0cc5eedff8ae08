global using System.Diagnostics.CodeAnalysis;
global using System.Numerics;
global using Engine;
global using Orlexia.Shared;
global using Orlexia.Shared.Extensions;
global using Toolkit;
