/// <summary>
/// Splits wallet NFTs into goods and skins, with Undefined as the default.
/// </summary>
public enum WalletNftTribe { Undefined = 0, Goods = 1, Skin = 2 }
