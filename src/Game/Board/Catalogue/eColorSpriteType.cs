/// <summary>Colour families that special levels are painted in.</summary>
public enum eColorSpriteType { Brown, Green, Orange, Pink, PurpleBlue, Red, White, Yellow }
