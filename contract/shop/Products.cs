namespace Gildbrook.Contract.Shop;

// The names of the enum values are the product ids in the store.

public enum EnumProductList
{
    qtz_jewel_110_new = 7,
    qtz_jewel_300_new = 8,
    qtz_jewel_700 = 9,
    qtz_jewel_1500 = 10,
    qtz_jewel_3000 = 11,
    qtz_jewel_4500 = 12,
}

public enum EnumPackageBundleProductList
{
    qtz_package_jewel_110 = 10,
    qtz_package_jewel_300 = 11,
    qtz_package_jewel_700 = 12,
    qtz_package_jewel_1500 = 13,
    qtz_package_jewel_3000 = 14,
    qtz_package_jewel_4500 = 15,
}

public enum EnumPackageSPOProductList
{
    qtz_specialoffer_price_199 = 1,
    qtz_specialoffer_price_499 = 2,
    qtz_specialoffer_price_999 = 3,
    qtz_specialoffer_price_1999 = 4,
    qtz_specialoffer_price_3499 = 5,
    qtz_specialoffer_price_4999 = 6,
}

public enum EnumPackageProductList
{
    qtz_starter_pack = 0,
    qtz_special_599 = 1,
    qtz_piggy_bank_400 = 2,
    qtz_piggy_bank_500 = 3,
    qtz_piggy_bank_800 = 4,
}

public enum EnumPackageSaleProductList
{
    qtz_black_tier1_99 = 1,
    qtz_black_tier1_199 = 2,
    qtz_black_tier2_299 = 3,
    qtz_black_tier2_499 = 4,
    qtz_black_tier3_399 = 5,
    qtz_black_tier3_699 = 6,
    qtz_black_tier4_599 = 7,
    qtz_black_tier4_999 = 8,
    qtz_black_tier5_1499 = 9,
    qtz_black_tier5_2999 = 10,
}
